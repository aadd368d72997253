namespace Tavro.DesignData;

/// <summary>A costume of one hero.</summary>
public sealed class SkinData : IComparable<SkinData>
{
    string skinName = "";

    public SkinData() { }

    public SkinData(
        string skinName, int playerId, int id, float price, float soul, int priority, bool isEvent,
        bool isFreeInPaidVersion, string androidIdStore, string iosIdStore, string animationSkinName)
    {
        this.skinName = skinName;
        PlayerId = playerId;
        Id = id;
        Price = price;
        Soul = soul;
        Priority = priority;
        IsEvent = isEvent;
        IsFreeInPaidVersion = isFreeInPaidVersion;
        this.androidIdStore = androidIdStore;
        this.iosIdStore = iosIdStore;
        AnimationSkinName = animationSkinName;
    }

    public string androidIdStore = "";
    public string iosIdStore = "";

    /// <summary>The name of the look in the hero's skeleton.</summary>
    public string AnimationSkinName { get; set; } = "";

    public int PlayerId { get; set; }
    public int Id { get; set; }

    /// <summary>In dollars; 0 when it is not sold for money.</summary>
    public float Price { get; set; }

    /// <summary>In soul; 0 when it is not sold for soul.</summary>
    public float Soul { get; set; }

    /// <summary>Its place in the wardrobe, lower first.</summary>
    public int Priority { get; set; }

    /// <summary>It is won in events.</summary>
    public bool IsEvent { get; set; }

    public bool IsFreeInPaidVersion { get; set; }

    public string SkinName
    {
        get
        {
            if (skinName.Length > 0) return Localize.GetLocalizedString(TextKey);
            Log.Error(UtilityGame.Format("Costume {0} of hero {1} has no name.", Id, PlayerId));
            return "";
        }
        set => skinName = value;
    }

    /// <summary>The key of the visible name.</summary>
    public string TextKey => "skin_name_" + skinName.ToLowerInvariant().Replace(' ', '_');

    /// <summary>Marked by whoever lists costumes for the player.</summary>
    [field: Live] public bool IsOwned { get; set; }

    public string IdStore => StoreProduct.IdOf(androidIdStore, iosIdStore);

    public int CompareTo(SkinData? other) => other is null ? 1 : Priority.CompareTo(other.Priority);

    public override string ToString() => UtilityGame.Format("{0} {1} {2} {3} {4}", Id, SkinName, Priority, Price, Soul);
}

/// <summary>The costumes of one hero.</summary>
public sealed class ListSkinData
{
    public List<SkinData> listSkinsData = [];

    public void Add(SkinData skin) => listSkinsData.Add(skin);

    public List<SkinData> GetListSkins() => listSkinsData;

    public SkinData? GetSkinById(int id) => listSkinsData.Find(skin => skin.Id == id);

    public void RemoveAll() => listSkinsData.Clear();
}

/// <summary>Names one costume.</summary>
public sealed class SkinIdData
{
    public int heroId = -1;
    public int skinId;

    public SkinIdData() { }

    public SkinIdData(int heroId, int skinId)
    {
        this.heroId = heroId;
        this.skinId = skinId;
    }
}

/// <summary>The order of the wardrobe.</summary>
public sealed class PriorityComparer : IComparer<SkinData>
{
    public int Compare(SkinData? x, SkinData? y) => Comparer<SkinData>.Default.Compare(x, y);
}

/// <summary>The colour of a skill's trail in one costume.</summary>
public sealed class GhostEffectBySkin
{
    public string skin = "";
    public int skinId;
    public Colour color = new(1 / 255f, 1 / 255f, 1 / 255f, 1 / 255f);
}
