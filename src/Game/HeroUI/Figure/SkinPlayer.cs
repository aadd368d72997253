namespace Tavro.HeroUI;

/// <summary>
/// A hero's figure, wherever one is shown. It wears a costume, or else what its weapon's and armour's levels look like.
/// A call that changes nothing costs nothing, so whoever shows a figure may dress it as often as they like.
/// </summary>
public sealed class SkinPlayer : Component
{
    const int None = -1;

    /// <summary>Records name the gods' costume by another number than the figures do.</summary>
    internal const int GodSkinInRecord = 10, GodSkin = 7;

    /// <summary>The animations after a won and after a lost fight; one of them is played.</summary>
    public List<string> victory = ["victory"];

    public List<string> lose = ["lose"];

    public string idle = "idle";
    public string show = "start";

    /// <summary>The skeleton on this object unless set.</summary>
    public Skeleton? anim;

    [Authored] int heroId;

    int levelWeapon = None;
    int levelArmor = None;
    bool isActiveSkin;
    string spineWeapon = "";
    string spineArmor = "";
    EquipmentCollection? _equipment;

    public int HeroId => heroId;

    /// <summary>The costume shown, -1 for none.</summary>
    [Live] public int SkinId { get; private set; } = None;

    EquipmentCollection Equipment => _equipment ??= ObjectDataManager.Instance.equipmentCollection;

    /// <summary>A new figure, for any screen; it stands on the place with what it was drawn in.</summary>
    public static SkinPlayer Make(int heroId, SceneObject place) => Templates.Current.Make(PathOf(heroId), place)!.Get<SkinPlayer>()!;

    public static string PathOf(int heroId) => $"Characters/Character{heroId}";

    /// <summary>Asks for the pictures of a hero who will be dressed so.</summary>
    public static void Preload(Preloader ahead, int heroId, Action<SkinPlayer> dress, bool atOnce = false) => ahead.Later(() =>
    {
        var figure = Templates.Current.Get(PathOf(heroId)).CopyAsleep();
        dress(figure.Get<SkinPlayer>()!);
        if (atOnce) ahead.AddAtOnce(figure);
        ahead.Add(figure);
    });

    /// <summary>Dresses it like a created hero.</summary>
    public void UpdateInfoSkin(DataCreatePlayerInfo hero) => UpdateInfoSkin(hero.LvWeapon, hero.LvArmor, hero.isActiveSkin, hero.activeSkinId);

    public void UpdateInfoSkin(DataPlayerInGamePlay fighter) =>
        UpdateInfoSkin(fighter.w, fighter.a, fighter.sn >= 0, CostumeOf(fighter));

    static int CostumeOf(DataPlayerInGamePlay fighter) => fighter.sn == GodSkinInRecord ? GodSkin : fighter.sn;

    public static SpriteImage FaceOf(DataPlayerInGamePlay fighter) => ObjectDataManager.Instance.GetFace(fighter.h, CostumeOf(fighter));

    public void UpdateInfoSkin(int levelWeapon, int levelArmor, bool isActiveSkin, int skinId)
    {
        Object.Active = true;
        if (isActiveSkin)
        {
            if (this.isActiveSkin && skinId == SkinId) return;
            (this.isActiveSkin, SkinId) = (true, skinId);
            UpdateInfoSkin();
            return;
        }
        var wasCostume = this.isActiveSkin;
        (this.isActiveSkin, SkinId) = (false, None);
        var weapon = wasCostume || levelWeapon != this.levelWeapon ? GetPathSpineWeapon(heroId, levelWeapon) : spineWeapon;
        var armor = wasCostume || levelArmor != this.levelArmor ? GetPathSpineArmor(heroId, levelArmor) : spineArmor;
        if (!wasCostume && weapon == spineWeapon && armor == spineArmor) return;
        if (wasCostume || weapon != spineWeapon) (this.levelWeapon, spineWeapon) = (levelWeapon, weapon);
        if (wasCostume || armor != spineArmor) (this.levelArmor, spineArmor) = (levelArmor, armor);
        UpdateInfoSkin();
    }

    /// <summary>Puts on the present look once more.</summary>
    public void UpdateInfoSkin()
    {
        anim ??= Get<Skeleton>();
        if (anim is null) return;
        anim.Look = isActiveSkin ? GetSkinName() : $"{spineWeapon} {spineArmor}";
        // A piece without a look of its own is worn as drawn.
        if (!isActiveSkin && anim.Figure is { } figure && !(figure.Looks.Contains(spineWeapon) && figure.Looks.Contains(spineArmor)))
            Log.Warning("null skin");
    }

    public string GetPathSpineWeapon(int heroId, int levelWeapon) => LookOf(Equipment.GetWeapon(heroId), levelWeapon);

    public string GetPathSpineArmor(int heroId, int levelArmor) => LookOf(Equipment.GetArmor(heroId), levelArmor);

    string LookOf(Equipment? piece, int level) => piece?.GetLinkSpine(Equipment.GetDataLevel(level)?.IconId ?? 0) ?? "";

    /// <summary>The costume's name in the skeleton; the hero's first one where this hero has none of that id.</summary>
    string GetSkinName()
    {
        var lists = ObjectDataManager.Instance.listSkinsData;
        var skins = heroId < lists.Count ? lists[heroId].GetListSkins() : [];
        if (skins.Find(skin => skin.Id == SkinId) is { } found) return found.AnimationSkinName;
        Log.Error($"miss skin hero {heroId}.{SkinId}");
        return skins.Count > 0 ? skins[0].AnimationSkinName : "";
    }

    /// <summary>Plays an animation, and stands again.</summary>
    public void PlayOnce(string animation)
    {
        anim ??= Get<Skeleton>();
        anim?.Play(0, animation);
        anim?.Queue(0, idle, true);
    }

    // ---- after a fight; for whoever starts them as a routine ----

    public IEnumerator<Wait> PlayVictory() => PlayOnceSeen(victory);

    public IEnumerator<Wait> PlayLose() => PlayOnceSeen(lose);

    IEnumerator<Wait> PlayOnceSeen(List<string> names)
    {
        bool seen;
        do
        {
            seen = Object.ActiveInTree;
            yield return Wait.FrameEnd;
        }
        while (!seen);
        anim ??= Get<Skeleton>();
        anim?.Play(0, names[RandNumber.Random(0, names.Count)], true);
    }
}
