namespace Tavro.Windows;

/// <summary>A button of the main menu that appears when the player has come far enough.</summary>
public sealed class ButtonUnlock : Component
{
    /// <summary>The entry of the design data that reveals it.</summary>
    [Authored] int id;

    [Authored] SceneObject objButton = null!;
    [Authored] bool isShowOneTime;

    public int Id => id;
    public SceneObject ObjButton => objButton;
    public bool IsShowOneTime => isShowOneTime;
}

/// <summary>A button with a red dot.</summary>
public class ButtonWithNotification : Component
{
    public Sprite buttonSprite = null!;
    public Button button = null!;
    public SceneObject notification = null!;

    /// <summary>On the dot, while there is something to take and not only to look at or to buy.</summary>
    public SceneObject gift = null!;

    /// <summary>For a button that does more than open its window.</summary>
    public Action? OnClick;

    public void OnClickButton()
    {
        if (OnClick is not null) OnClick();
        else Get<LeadsTo>()?.Open();
    }
}

public sealed class ButtonWithNotificationAndTime : ButtonWithNotification
{
    /// <summary>A clock that has hours or days to run tells nobody anything.</summary>
    public static readonly TimeSpan LastDay = TimeSpan.FromDays(1), SoonReady = TimeSpan.FromMinutes(10);

    public Label timeRemainingText = null!;

    /// <summary>With the time on it.</summary>
    public SceneObject timeTag = null!;
}
