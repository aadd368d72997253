namespace Tavro.Services;

/// <summary>
/// Shows short messages at the screen's foot, over whatever runs there. It lies in the first scene and goes on through
/// all others.
/// </summary>
public sealed class AndroidUtils : Component
{
    const float ShortToast = 2, LongToast = 3.5f, FadeSeconds = .25f;

    static readonly WorldSlot<AndroidUtils?> instance = new();

    public Widget toast = null!;
    public Label label = null!;

    float left;

    public static AndroidUtils? Instance => instance.Value.IfAlive();

    protected override void OnWake()
    {
        toast.Alpha = 0;
        if (Instance is not null)
        {
            Object.Destroy();
            return;
        }
        instance.Value = this;
        Device.ToastShown += Show;
    }

    protected override void OnStart() => Object.MoveTo(World.Kept);

    protected override void OnDestroyed() => Device.ToastShown -= Show;

    public void ShowToast(string text, bool isLong) => Device.ShowToast(text, isLong);

    void Show(Toast message)
    {
        label.Text = message.Text;
        left = message.IsLong ? LongToast : ShortToast;
    }

    protected override void OnFrame()
    {
        left -= Clock.RealDelta;
        toast.Alpha = Math.Clamp(toast.Alpha + (left > 0 ? 1 : -1) * Clock.RealDelta / FadeSeconds, 0, 1);
    }
}
