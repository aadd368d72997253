namespace Tavro.Tests;

/// <summary>What the tests of all wheels and stalls ask.</summary>
public abstract class WheelTestBase : InMainMenu
{
    protected static ObjectDataManager Design => ObjectDataManager.Instance;

    protected static long Pumpkins => ResourcesUtil.Instance.GetResourceEventCoin();

    protected static void FillBag(TypeResources kind, int id = 21, int atOnce = 1)
    {
        while (!Profile.Inventory.IsFullSlot(kind)) ResourcesUtil.Instance.AddResource(kind, id, atOnce, false);
    }

    /// <summary>The slot that lies under the pointer, by where it is on the screen.</summary>
    protected static int SlotAtTheTop(SpinWheel wheel)
    {
        var top = wheel.slotContent.Children.Index().MaxBy(static slot => slot.Item.ToWorld(Vector2.UnitY).Y);
        Assert.Equal(0, MathF.IEEERemainder(top.Item.Rotation.Degrees, 360), .01);
        return top.Index;
    }

    /// <summary>Opens the main menu anew on this day of the game's and its server's calendar.</summary>
    protected void GoTo(int year, int month, int day, double hours = 12)
    {
        game.Calendar.Advance(new DateTimeOffset(year, month, day, 0, 0, 0, TimeSpan.Zero).AddHours(hours) - game.Calendar.GetUtcNow());
        SceneManager.Open(NameScene.mainMenu);
        game.World.Run(.5);
        UI.controllerPanel.CloseToNonePopup();
    }

    /// <summary>Leaves all the weight to one row.</summary>
    protected static void Weigh<T>(List<T> rows, int certain, Action<T, float> setRate)
    {
        foreach (var (index, row) in rows.Index()) setRate(row, index == certain ? 1 : 0);
    }
}
