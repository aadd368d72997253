using System.Numerics;

namespace Tavro.Windows;

/// <summary>Stands for a moment above a button that refuses, and says why. Nobody has to click it away.</summary>
public sealed class WhyNot : Component
{
    const float Seconds = 3, Gap = 14, Edge = 12;

    public Widget bubble = null!;
    public Label words = null!;
    public SceneObject tip = null!;

    Button? asked;
    bool wasUsable;

    /// <summary>Whatever the player does next may move the button, put something over it, or give it another reason.</summary>
    protected override void OnWake()
    {
        Input.Current.PointerPressed += _ => Hide();
        Input.Current.WheelTurned += _ => Hide();
        Input.Current.KeyPressed += _ => Hide();
    }

    public void Tell(Button button, string why)
    {
        CancelCalls();
        (asked, wasUsable, words.Text) = (button, button.Usable, why);
        // Switched on anew, it appears anew, as large as its words are now.
        bubble.Object.Active = false;
        bubble.Object.Active = true;
        var (room, above, half) = (RoomFor(button), Above(button), bubble.Size / 2);
        var place = Vector2.Clamp(above, room.Low + new Vector2(half.X + Edge, Edge), room.High - new Vector2(half.X + Edge, bubble.Size.Y + Edge));
        bubble.Object.LocalPosition = new Vector3(place, 0);
        tip.Active = place.Y == above.Y;
        tip.LocalPosition += new Vector3(above.X - place.X - tip.LocalPosition.X, 0, 0);
        CallLaterInRealTime(Hide, Seconds);
    }

    /// <summary>The screen, but no wider than the window that the button lies on, if the words fit there.</summary>
    Box RoomFor(Button button)
    {
        var screen = Get<Widget>()!.Box;
        for (var place = button.Object.Parent; place is not null; place = place.Parent)
        {
            if (place.Find("board") is not { } board || board.Parent != place) continue;
            var area = board.Get<Widget>()!.Box;
            var (left, right) = (Object.ToLocal(board.ToWorld(area.Low)).X, Object.ToLocal(board.ToWorld(area.High)).X);
            return right - left < bubble.Size.X + 4 * Edge ? screen
                : screen.Common(new Box(screen.Low with { X = left + Edge }, screen.High with { X = right - Edge }));
        }
        return screen;
    }

    Vector2 Above(Button button)
    {
        var area = button.Get<Widget>()!.Box;
        return Object.ToLocal(button.Object.ToWorld(new Vector2(area.Centre.X, area.High.Y))) + new Vector2(0, Gap);
    }

    protected override void OnFrame()
    {
        if (asked is not null && (!asked.Alive() || !asked.Object.ActiveInTree || asked.Usable != wasUsable)) Hide();
    }

    void Hide()
    {
        asked = null;
        bubble.Object.Active = false;
    }
}

/// <summary>Buttons that tell whoever presses them why they are grey.</summary>
public static class Refusals
{
    /// <param name="hindrance">None for a button that can be used.</param>
    public static void UsableUnless(this Button button, string? hindrance)
    {
        button.Usable = hindrance is null;
        if (hindrance is not null) button.WhyNot = Answer(button, hindrance);
    }

    /// <summary>Asked in every frame. How much is missing is counted when the button is pressed.</summary>
    public static void UsableIfPayable(this Button button, Item price)
    {
        var isPayable = ResourcesUtil.Instance.CheckResource(price);
        if (button.Usable != isPayable) button.Usable = isPayable;
        if (!isPayable && button.WhyNot is null) button.WhyNot = Answer(button, price);
    }

    // On their own, so that a usable button leaves no garbage: lists set one with every row that they scroll.

    static Action Answer(Button button, string hindrance) => () => TellWhyNot(button, hindrance);

    static Action Answer(Button button, Item price) => () => TellWhyNot(button, Costs.Missing(price));

    public static void TellWhyNot(this Button button, string hindrance)
    {
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.Deined);
        PopupManager.Instance.whyNot?.Tell(button, hindrance);
    }

    /// <param name="whyNot">The key of a text.</param>
    public static void UsableIf(this Button button, bool isPossible, string whyNot) =>
        button.UsableUnless(isPossible ? null : Localize.GetLocalizedString(whyNot));

    /// <param name="chest">Whose keys they are.</param>
    public static void UsableWithKeys(this Button button, int chest, int owned, int needed) => button.UsableUnless(owned >= needed
        ? null
        : UtilityGame.Format(Localize.GetLocalizedString("you_need_keys"), needed - owned, AccessoriesHelper.GetKeyItemData(chest).NameLocalize));
}
