namespace Tavro.DesignData;

/// <summary>The five hero classes by id.</summary>
public sealed class HeroCollection
{
    [Authored] Hero[] _listHero = [];

    public Hero[] ListHero { get => _listHero; set => _listHero = value; }

    public Hero GetHero(int id)
    {
        if (id >= 0 && id < _listHero.Length) return _listHero[id];
        Log.Error("Hero id is not exist: " + id);
        return _listHero[0];
    }
}

/// <summary>A hero class: its name, its strength by level and its skill tree.</summary>
public sealed class Hero
{
    const int LevelCells = 9;

    List<DataLevel>? levels;
    SkillsConnection? tree;

    public string Name { get; set; } = "";

    /// <summary>The text that names the hero to players; without one they read the name itself.</summary>
    public string LocalizeName { get; set; } = "";
    public string NameLocalize => Localize.GetLocalizedString(LocalizeName, Name);

    public string SpriteName { get; set; } = "";
    public string Description { get; set; } = "";

    /// <summary>The share of its attack that a plain blow or shot deals, if it stands on the ground.</summary>
    public float Blow { get; set; } = 1;

    public List<DataLevel> ListDataLevel
    {
        get => levels ??= [];
        set => levels = value;
    }

    public SkillsConnection SkillTree
    {
        get
        {
            if (tree is not null) return tree;
            Log.Error("_skillTree can't be null: " + Name);
            return tree = new SkillsConnection();
        }
        set => tree = value;
    }

    /// <summary>The row of a level; outside the table the nearest one.</summary>
    public DataLevel GetDataLevel(int level)
    {
        if (level < ListDataLevel.Count) return ListDataLevel[Math.Max(level, 0)];
        Log.Warning(UtilityGame.Format("{0} has no level {1}.", Name, level));
        return ListDataLevel[^1];
    }

    /// <summary>
    /// Reads a line for each level, without column names: next experience, attack, defence, health, critical damage,
    /// critical chance, attack speed, speed, magic resistance. A line that cannot be read is told and skipped.
    /// </summary>
    public void LoadDataPlayer(TextAsset? textAsset)
    {
        if (textAsset is null) return;
        levels = [];
        var lines = textAsset.Text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var cells = lines[i].Trim().Split(',');
            if (cells.Length < LevelCells - 1) continue;
            if (cells.Length >= LevelCells && LevelOf(cells) is { } level) levels.Add(level);
            else Log.Error(UtilityGame.Format("bug format {0} line {1}", textAsset.Name, i));
        }
    }

    static DataLevel? LevelOf(string[] cells)
    {
        var values = new float[LevelCells];
        for (var i = 0; i < LevelCells; i++)
            if (!Cells.TryFloat(cells[i], out values[i])) return null;
        return new DataLevel(values[0], values[1], values[2], values[3], values[4], values[5], values[6], values[7], Vector2.Zero, values[8]);
    }
}
