namespace Tavro.Fighters;

/// <summary>
/// Finds each new floating text a place of its own, clear of the others, of the hero and of whatever is a <see cref="PlainSight"/>. They
/// all rise at one pace, so what begins apart stays apart. The hero and the sights move as they like, so a text fades while his face
/// or one of them passes behind it.
/// </summary>
static class FloatingTexts
{
    /// <summary>More than this nobody reads; the oldest makes way.</summary>
    const int Most = 32;

    /// <summary>Beyond so many each new loss joins the last one of its enemy or is shown smaller, or numbers would hide the fight.</summary>
    const int Few = 5;

    /// <summary>The same for one enemy's own.</summary>
    const int FewOfOne = 3;

    const float Shrink = .05f, Smallest = .55f;
    const float Row = .36f, Column = .45f, HeroWidth = 1.1f, FaceSize = .6f;

    /// <summary>The share of the picture's height that bars and buttons have at its top. No text rises into them.</summary>
    const float Hud = .12f;

    /// <summary>The gap over which a text fades before what it must not cover.</summary>
    const float Veil = .12f;

    /// <summary>Where to try, the nearest first; up counts as nearer than aside.</summary>
    static readonly Vector2[] steps =
    [
        .. from row in Enumerable.Range(0, 5)
           from column in Enumerable.Range(-3, 7)
           orderby row * row + column * column * 1.5f
           select new Vector2(column * Column, row * Row),
    ];

    /// <summary>The oldest first.</summary>
    static readonly WorldSlot<List<TextHPLost>> floating = new(static () => []);

    static StatusBoard? Hero => ManagerModeBase.Instance?.GetPlayer().IfAlive() is { } hero ? StatusBoard.Of(hero) : null;

    public static float ShareInCrowd(bool matters)
    {
        var share = Math.Clamp(1 - (floating.Value.Count - Few) * Shrink, Smallest, 1);
        return matters ? MathF.Sqrt(share) : share;
    }

    /// <returns>Whether a number that floats there already has taken the gain in.</returns>
    public static bool TakeGain(int value, Vector3 place)
    {
        foreach (var text in floating.Value)
            if (text.TakeGain(value, place))
                return true;
        return false;
    }

    /// <inheritdoc cref="TakeGain"/>
    public static bool TakeLoss(int value, BaseCharacterController? loser)
    {
        if (loser is null) return false;
        var others = floating.Value;
        var own = 0;
        foreach (var text in others) own += text.Loser == loser ? 1 : 0;
        return (others.Count > Few || own >= FewOfOne) && others.FindLast(text => text.Loser == loser)?.TakeLoss(value) == true;
    }

    public static void Leave(TextHPLost text) => floating.Value.Remove(text);

    public static void Place(TextHPLost text)
    {
        var others = floating.Value;
        others.Remove(text);
        if (others.Count >= Most) others[0].Despawn();
        Span<Box> taken = stackalloc Box[others.Count];
        for (var i = 0; i < taken.Length; i++) taken[i] = others[i].Room;

        // It stands on its point, so that a large one does not reach down into the face, unless somebody is as tall as the picture.
        var room = text.Room;
        var free = FreeFor(room, text.Climb);
        var aside = Math.Max(free.Low.X - room.Low.X, 0) + Math.Min(free.High.X - room.High.X, 0);
        var lift = new Vector2(aside, Math.Min(text.Position.Y - room.Low.Y, free.High.Y - room.High.Y));
        room = Moved(room, lift);
        var step = BestStep(room, taken, HeroRoom(), text.Share, free);
        text.Position += new Vector3(lift + step, 0);

        for (var i = taken.Length - 1; i >= 0; i--)
            if (taken[i].Overlaps(Moved(room, step)))
                others[i].Despawn();
        others.Add(text);
    }

    public static Box LettersOf(TextRenderer text) => Box.Around(
        new Vector2(text.Position.X, text.Position.Y),
        new Vector2(text.Layout.Size.X, text.Style.Size) * Math.Abs(text.Object.Matrix.M22) / SpriteImage.UnitsPerWorld);

    /// <summary>
    /// How much may be seen of letters that stand here, from 0 to 1: they hide neither the hero's face, nor what he must look out for, nor
    /// what is being told.
    /// </summary>
    public static float ClearOfSights(Box letters)
    {
        if (ManagerModeBase.Instance?.controlUI?.Headline is { Object.ActiveInTree: true } headline && LetsThrough.Covers(headline, letters)) return 0;
        var clear = 1f;
        foreach (var sight in PlainSight.Shown) clear = Math.Min(clear, ClearOf(sight.Room, letters));
        if (Hero is not { } hero) return clear;
        var face = hero.Head.At(.5f);
        return Math.Min(clear, ClearOf(Box.Around(new Vector2(face.X, face.Y), new Vector2(FaceSize)), letters));
    }

    /// <inheritdoc cref="ClearOfSights"/>
    public static float ClearOfNumbers(Box letters)
    {
        var clear = 1f;
        foreach (var number in floating.Value) clear = Math.Min(clear, ClearOf(number.Letters, letters));
        return clear;
    }

    /// <inheritdoc cref="ClearOfSights"/>
    public static float ClearOf(Box other, Box letters)
    {
        var gap = Vector2.Max(other.Low - letters.High, letters.Low - other.High);
        return Math.Clamp(Math.Max(gap.X, gap.Y) / Veil, 0, 1);
    }

    /// <summary>The nearest free place; where there is none, the one whose texts have been seen longest.</summary>
    static Vector2 BestStep(Box room, ReadOnlySpan<Box> taken, Box hero, float share, Box free)
    {
        var (best, bestYoungest) = (Vector2.Zero, int.MaxValue);
        foreach (var way in steps)
        {
            var step = way * share;
            if (room.High.Y + step.Y > free.High.Y) step.Y = -step.Y;
            var there = Moved(room, step);
            if (there.Low.X < free.Low.X || there.High.X > free.High.X || there.Overlaps(hero) || HidesSight(there)) continue;
            var youngest = taken.Length - 1;
            while (youngest >= 0 && !taken[youngest].Overlaps(there)) youngest--;
            if (youngest < 0) return step;
            if (youngest < bestYoungest) (best, bestYoungest) = (step, youngest);
        }
        return best;
    }

    static bool HidesSight(Box there)
    {
        if (ManagerModeBase.Instance.controlUI.comboHit.bgLayer is { ActiveInTree: true } hits && LetsThrough.Covers(hits.Get<Widget>()!, there)) return true;
        foreach (var sight in PlainSight.Shown)
            if (sight.Room.Overlaps(there))
                return true;
        return false;
    }

    static Box? View => ManagerStateCamera.Instance?.Get<Camera>()?.View;

    /// <summary>The height up to which nothing of the HUD covers the picture.</summary>
    public static float Ceiling => View is { } view ? view.High.Y - view.Size.Y * Hud : float.MaxValue;

    /// <summary>Where a text may be that begins here and climbs so far: no edge of the picture cuts it off, unless all of it is beyond.</summary>
    static Box FreeFor(Box room, float climb)
    {
        var (left, right) = View is { } view && room.Low.X < view.High.X && room.High.X > view.Low.X
            ? (view.Low.X, view.High.X)
            : (float.MinValue, float.MaxValue);
        return new Box(new Vector2(left, float.MinValue), new Vector2(right, Ceiling - climb));
    }

    static Box HeroRoom()
    {
        if (Hero is not { } board) return default;
        var (feet, height) = (board.Feet, board.Height + board.Headroom - .01f);
        return new Box(new Vector2(feet.X - HeroWidth / 2, feet.Y), new Vector2(feet.X + HeroWidth / 2, feet.Y + height));
    }

    public static Box Moved(Box box, Vector2 by) => new(box.Low + by, box.High + by);
}
