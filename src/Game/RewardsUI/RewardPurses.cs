namespace Tavro.RewardsUI;

/// <summary>Windows cover the menu's own purses, so these come out for a moment to catch what was just given.</summary>
public sealed class RewardPurses : Component
{
    /// <summary>In seconds: how long a purse stays, and takes to come and to go.</summary>
    const float Stay = 1.6f, Fade = .3f;

    public void Catch(SceneObject source, List<Item> rewards)
    {
        foreach (var purse in Object.Children)
        {
            var currency = purse.Get<ShowsCurrency>()!;
            var gain = rewards.Where(item => item.type == TypeResources.Resources && item.id == (int)currency.currency).Sum(static item => (long)item.value);
            if (gain > 0) Fill(purse, source, gain);
        }
    }

    /// <summary>Over the bare menu they would lie between its own purses, which show the same.</summary>
    protected override void OnLateFrame()
    {
        if (SceneMainMenu.controls?.controlsUI.IsAllPopupClose != true) return;
        foreach (var purse in Object.Children) purse.Active = false;
    }

    static void Fill(SceneObject purse, SceneObject source, long gain)
    {
        var (plate, counter, currency) = (purse.Get<Widget>()!, purse.Get<Counter>()!, purse.Get<ShowsCurrency>()!);
        purse.StopTweens();
        if (!purse.Active) plate.Alpha = 0;
        purse.Active = true;
        counter.Jump(Math.Max(0, currency.Owned - gain));
        purse.Get<FliesToPurse>()!.From(source);
        purse.TweenNumber(0, 1, Fade, alpha => plate.Alpha = Math.Max(plate.Alpha, alpha)).InRealTime().OnComplete(() => counter.Value = currency.Owned);
        purse.TweenNumber(1, 0, Fade, alpha => plate.Alpha = alpha).Delay(Stay).InRealTime().OnComplete(() => purse.Active = false);
    }
}
