namespace Tavro.DevTools;

/// <summary>A room of the library.</summary>
public sealed record Book(string Name, Func<IEnumerable<Chapter>> Chapters)
{
    public static IReadOnlyList<Book> All { get; } =
    [
        new("Heroes", HeroBook.Chapters), new("Skills", SkillBook.Chapters), new("Items", ItemBook.Chapters),
        new("Enemies", EnemyBook.Chapters), new("Stages", StageBook.Chapters), new("Shop", ShopBook.Chapters),
    ];
}

/// <summary>What stands for an entry in a list: a picture, perhaps with another one drawn on it, or a figure in a costume.</summary>
public readonly record struct Look(SpriteImage? Picture = null, SpriteImage? Inlay = null, string Figure = "", string Costume = "")
{
    public static Look At(string picture) => new(Art.Of(picture));

    static Look OfCostume(int hero, int costume) => Of(ObjectDataManager.Instance.GetSkinById(hero), UtilityGame.GetSkinName(hero, costume));

    /// <summary>As the game shows a reward.</summary>
    public static Look Of(Item item) => item.type switch
    {
        TypeResources.Resources => Of(ObjectDataManager.Instance.atlasInApp, UtilityGame.GetSpriteNameResources(item.id)),
        TypeResources.Skin => OfCostume(GameManager.Instance.HeroOfCostume(item.id), item.value),
        TypeResources.Hero => Of(ObjectDataManager.Instance.GetSkinById(item.id), UtilityGame.GetSpriteHeroName(item.id)),
        _ => new Look(ObjectDataManager.Instance.GetIconAccessory(AccessoriesHelper.GetItemData(item.type, item.id)!.spriteName)),
    };

    /// <summary>A picture that an atlas lacks shows the mark of a missing one.</summary>
    public static Look Of(SpriteAtlas atlas, string picture) => At($"{atlas.Name}/{picture}");
}

/// <summary>One thing that was designed, and how its page tells of it.</summary>
public sealed class Entry(string name, Look look, Action<Sheet> tell)
{
    public string Name => name;
    public Look Look => look;
    public Action<Sheet> Tell => tell;

    /// <summary>A few letters on its tile, or the end of its line.</summary>
    public string Note { get; init; } = "";

    public RarityType? Rarity { get; init; }

    /// <summary>Whoever asks for this object is led here.</summary>
    public object? Subject { get; init; }
}

/// <summary>How the entries of a chapter lie side by side; named like the template of a cell.</summary>
public enum Shape { Tile, Plate, Card, Line, Tree }

/// <summary>Entries of one kind, under a tab.</summary>
public sealed class Chapter(string name, Shape shape, IEnumerable<Entry> entries, params Dial[] dials)
{
    public string Name => name;
    public Shape Shape => shape;
    public IReadOnlyList<Entry> Entries { get; } = [.. entries];

    /// <summary>What the reader may turn; the pages tell of the values that these stand at.</summary>
    public IReadOnlyList<Dial> Dials => dials;

    /// <summary>Where each entry of a tree stands, from the left and from the middle line up, and which ones it leads to.</summary>
    public IReadOnlyList<(float X, float Y, int[] Opens)> Places { get; init; } = [];
}

/// <summary>A level or a difficulty that pages are written for.</summary>
public sealed class Dial(int count, Func<int, string> text)
{
    int value;

    public int Count => count;
    public string Text => text(value);

    public int Value
    {
        get => value;
        set => this.value = Math.Clamp(value, 0, count - 1);
    }

    /// <summary>Tables count levels from 0; players mostly from 1.</summary>
    public static Dial Levels(int highest, int first = 1) =>
        new(highest + 1, value => UtilityGame.LevelOf(value + first));

    public static Dial Difficulty() => new(UtilityGame.listTypeMap.Length, static value => UtilityGame.GetLocalizeTypeLevelMap(UtilityGame.listTypeMap[value]));
}
