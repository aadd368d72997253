using System.Collections.Immutable;

namespace Tavro.DesignData;

/// <summary>Pictures, fighters and things that the tables name.</summary>
public sealed partial class ObjectDataManager
{
    const int EnemiesEachFolder = 8;

    /// <summary>What lies on the ground in a battle and what a hero wears have pages of their own.</summary>
    internal static readonly ImmutableArray<string> ItemFolders = ["items", "items/found", "items/worn"];

    [Live] readonly SpriteAtlas?[] skinHeroes = new SpriteAtlas?[UtilityGame.MAX_HERO];
    [Live] Dictionary<string, SpriteImage>? iconAccessoryDict;

    public SpriteAtlas atlasCommon { get; } = new("icons");
    public SpriteAtlas atlasInApp { get; } = new("shop");

    /// <summary>The pictures of a hero's costumes.</summary>
    public SpriteAtlas GetSkinById(int heroId)
    {
        if (heroId < skinHeroes.Length) return skinHeroes[heroId] ??= new SpriteAtlas("Skin/Skin" + (heroId + 1));
        Log.Error("Hero Id is not valid: " + heroId);
        return GetSkinById(0);
    }

    /// <summary>The pictures of everything in the bag, by name.</summary>
    public Dictionary<string, SpriteImage> IconAccessoryDict =>
        iconAccessoryDict ??= Templates.Current.Assets is Content content
            ? ItemFolders.SelectMany(content.PicturesIn).ToDictionary(static picture => picture.Name)
            : [];

    public SpriteImage? GetIconAccessory(string name)
    {
        if (IconAccessoryDict.TryGetValue(name, out var icon)) return icon;
        Log.Error("Icon is not exist: " + name);
        return null;
    }

    public SpriteImage GetIconPlayer(int heroId)
    {
        if (heroId < 0 || heroId >= listIconPlayerInGame.Count)
        {
            Log.Error("Hero is not exist");
            heroId = 0;
        }
        return Art.Of(listIconPlayerInGame[heroId].avatar);
    }

    /// <summary>The hero's face in a costume; -1 for none.</summary>
    public SpriteImage GetFace(int heroId, int costume) =>
        Templates.Current.Assets.Find<SpriteImage>($"Skin/Face{heroId + 1}/{GetSkinName(heroId, costume)}") ?? GetIconPlayer(heroId);

    public static string HeroPath(int index) => "Player/Player" + index;

    public static string PetPath(int index) => index == UtilityGame.SUMMONER_ID ? "Accessory/Summoner" : "SkillUlti/Skill_Ulti_Nv" + index;

    public static SceneObject GetHeroPrefab(int index) => Templates.Current.Get(HeroPath(index));

    /// <summary>The map where an enemy is at home. The folder of its template says nothing about that.</summary>
    public int HomeOf(int enemyId) =>
        Math.Max(listBossCollection.IndexOf(enemyId), listEnemyCollection.FindIndex(home => home.enemyIds.Contains(enemyId)));

    public string EnemyPath(int index) => $"Enemy/Map{index / EnemiesEachFolder + 1}/{listEnemiesName[index]}";

    /// <summary>The enemy's template itself, which knows its id from now on; whoever wants to fight it makes a copy.</summary>
    public EnemyController GetEnemy(int index)
    {
        try
        {
            var enemy = Templates.Current.Get(EnemyPath(index)).Get<EnemyController>()!;
            enemy.id = index;
            return enemy;
        }
        catch (Exception failure)
        {
            Journal.Write(JournalLevel.Error, UtilityGame.Format("null enemy id {0} ", index) + (failure as SourceError)?.Message);
            return new EnemyController();
        }
    }

    public static PetController? GetPet(int index)
    {
        var pet = Templates.Current.Find(PetPath(index))?.Get<PetController>();
        if (pet is not null) pet.id = index;
        return pet;
    }

    /// <summary>A new copy in the running scene.</summary>
    public static SceneObject? GetAccessory(string name) => Templates.Current.Make("Accessory/" + name, World.Current.Scene);
}
