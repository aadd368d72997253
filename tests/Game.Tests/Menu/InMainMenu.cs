using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>For a class whose tests all begin with the sample player in the real main menu. No fault may be logged.</summary>
public abstract class InMainMenu : IDisposable
{
    private protected SampleGame game = new();

    /// <summary>The wheel's news, with the coin that they bring, are long known.</summary>
    protected InMainMenu()
    {
        UnlockButtonControl.SetUnlockFeature(10);
        SetNumbers();
    }

    protected static ControlUIMainMenu UI => Visit.UI;
    protected static GameManager Manager => GameManager.Instance;
    protected static DataCreatePlayer Profile => Manager.dataPlayerCreated;
    protected static DataPlayer Hero => Manager.currentDataPlayer;

    /// <summary>A class that counts on numbers of the tables writes its own over them here. Each start reads the tables anew.</summary>
    protected virtual void SetNumbers() { }

    protected static long Owned(Item thing) => ResourcesUtil.Instance.GetCountItemByIdItem(thing.type, thing.id);

    protected void Play(string script) => game.Play(script);

    /// <summary>Pulls the plug, and begins again with what was saved.</summary>
    protected void Restart(TimeSpan later = default)
    {
        Assert.Empty(game.Faults);
        game = game.Restart(later);
        SetNumbers();
        game.World.Run(.5);
    }

    /// <summary>To where the menu also speaks of what costs money.</summary>
    protected void GoFar()
    {
        SamplePlayer.WinStages(90);
        Manager.SaveDataToLocal();
        Restart();
    }

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
        Assert.Empty(game.Faults);
    }
}
