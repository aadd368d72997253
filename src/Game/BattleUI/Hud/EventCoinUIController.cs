namespace Tavro.BattleUI;

/// <summary>The event coins of this battle. It comes into sight with the first of them.</summary>
public sealed class EventCoinUIController : Component
{
    const float Seconds = .4f;

    public Label lbEventCoin = null!;
    public SceneObject sprCoin = null!;

    /// <summary>Says what they are for.</summary>
    public ToldOnce coinNews = null!;
    public Label newsText = null!;

    public Vector2 scaleTo = new(.8f), scaleFrom = new(.5f);

    [Live] public bool isAnimation;

    public void UpdateCoin(int value)
    {
        lbEventCoin.Text = value.ToString();
        if (value < 1 || isAnimation) return;
        Object.Active = isAnimation = true;
        newsText.Text = UtilityGame.Text("hud_pumpkins_for", BattleTexts.Festival);
        coinNews.Tell();
        sprCoin.TweenSequence()
            .Then(sprCoin.TweenScale(scaleTo, Seconds).Ease(Easing.InBack))
            .Then(sprCoin.TweenScale(scaleFrom, Seconds).Ease(Easing.OutBack))
            .OnComplete(() => isAnimation = false);
    }
}
