namespace Tavro.Heroes;

/// <summary>A level that tells of its changes. It counts from 0; players read one more.</summary>
public class LevelBase
{
    int _level;

    /// <summary>Told of every setting, also to the same level: this is how a new listener gets the first one.</summary>
    public event Action<LevelBase, LevelChangeEventArgs>? OnLevelChange;

    public int LevelMin { get; set; }
    public int LevelMax { get; set; } = 100;

    public int Lv
    {
        get => _level;
        protected set => _level = Math.Clamp(value, 0, LevelMax);
    }

    public int LevelNext => Math.Min(_level + 1, LevelMax);
    public int UILevel => Displayed(_level);

    /// <summary>The level that players read, for that of a hero or a piece of gear as it is stored.</summary>
    public static int Displayed(int stored) => stored + 1;

    public void SetLevel(int targetLevel)
    {
        var old = _level;
        Lv = targetLevel;
        CallLevelChange(old);
    }

    /// <summary>A step that changes the level is told twice, so a listener must not count or pay.</summary>
    public void IncreaseCurrentLevel()
    {
        var old = _level;
        InternalIncreaseCurrentLevel();
        if (_level != old) CallLevelChange(old);
    }

    protected virtual void InternalIncreaseCurrentLevel() => SetLevel(_level + 1);

    protected void CallLevelChange(int oldLevel) => OnLevelChange?.Invoke(this, new LevelChangeEventArgs(_level, oldLevel));
}

public readonly record struct LevelChangeEventArgs(int NewLevel, int OldLevel);
