namespace Tavro.Windows;

/// <summary>On a purse: a handful of its currency flies into it.</summary>
public sealed class FliesToPurse : Component
{
    const int Handful = 8;
    const float Seconds = .5f, Apart = .045f, Spread = 70;

    static readonly WorldSlot<double> landing = new();

    /// <summary>Something is still on its way to some purse.</summary>
    public static bool IsUnderWay => World.Current.Clock.RealTime < landing.Value;

    public Sprite icon = null!;

    /// <summary>A panel at the purse's middle, in front of the notice that tells of the gain.</summary>
    public SceneObject sky = null!;

    readonly List<SceneObject> flying = [];

    /// <summary>The one that holds a currency, if any does.</summary>
    public static FliesToPurse? Among(List<FliesToPurse> purses, int currency) => purses.Find(purse => (int)purse.Get<ShowsCurrency>()!.currency == currency);

    public void From(SceneObject source)
    {
        landing.Value = Clock.RealTime + Seconds + (Handful - 1) * Apart;
        while (flying.Count < Handful) flying.Add(icon.Object.Copy(sky));
        var from = Object.ToLocal(new Vector2(source.Position.X, source.Position.Y));
        var to = Object.ToLocal(new Vector2(icon.Position.X, icon.Position.Y));
        foreach (var (turn, piece) in flying.Index())
        {
            var (sine, cosine) = MathF.SinCos(turn * MathF.Tau / Handful);
            var bend = from + 2 * Spread * new Vector2(cosine, sine);
            piece.Get<Sprite>()!.Anchor = Anchor.None;
            piece.StopTweens();
            piece.Active = true;
            Place(0);
            piece.TweenNumber(0, 1, Seconds, Place).Ease(Easing.InSine).Delay(turn * Apart).InRealTime().OnComplete(() => piece.Active = false);

            void Place(float share)
            {
                piece.LocalPosition = new Vector3(Vector2.Lerp(Vector2.Lerp(from, bend, share), Vector2.Lerp(bend, to, share), share), 0);
                piece.LocalScale = new Vector2(Math.Min(1, 6 * share));
            }
        }
    }

    protected override void OnDisabled()
    {
        foreach (var piece in flying)
        {
            piece.StopTweens();
            piece.Active = false;
        }
    }
}
