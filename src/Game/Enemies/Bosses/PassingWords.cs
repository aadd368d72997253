namespace Tavro.Enemies;

/// <summary>
/// Goes along over a boss who only passes by and says so: players took the pale shape for a fault of the picture, and struck at it. His name is there for
/// who cannot make him out in the dark.
/// </summary>
public sealed class PassingWords : Component
{
    /// <summary>From the sides of the picture, and below the marks on the way at its top.</summary>
    const float Inset = .2f, Headroom = .6f;

    EnemyController boss = null!;

    public void StandOver(EnemyController passing)
    {
        boss = passing;
        Get<TextRenderer>()!.Text = UtilityGame.Text(
            "label_and_value", ObjectDataManager.Instance.GetEnemyNameById(boss.id), Localize.GetLocalizedString("float_passing"));
        Follow();
    }

    protected override void OnLateFrame()
    {
        if (boss.isDead || !boss.Object.ActiveInTree) SmartPool.Instance.Despawn(Object);
        else Follow();
    }

    /// <summary>As long as he is in the picture, so are all of his words.</summary>
    void Follow()
    {
        var (words, view, place) = (Get<TextRenderer>()!, ManagerStateCamera.Instance.Get<Camera>()!.View, boss.Overhead);
        var room = (view.Size.X - FloatingTexts.LettersOf(words).Size.X) / 2 - Inset;
        var isSeen = boss.Position.Z != EnemyController.OutOfSight && place.X > view.Low.X && place.X < view.High.X;
        Position = place with
        {
            X = Math.Clamp(place.X, view.Centre.X - room, view.Centre.X + room),
            Y = Math.Min(place.Y, FloatingTexts.Ceiling - Headroom),
        };
        words.Alpha = isSeen ? FloatingTexts.ClearOfSights(FloatingTexts.LettersOf(words)) : 0;
    }
}
