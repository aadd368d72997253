namespace Tavro.Fighters;

/// <summary>What happens to a fighter within a moment is one number, where many would fill the picture.</summary>
public sealed partial class TextHPLost
{
    /// <summary>Gains within so many seconds and so near to each other are one: think of a purse full of coins.</summary>
    const float GainSeconds = .5f, GainWidth = .8f;

    /// <summary>For so long a number takes in its enemy's next losses. It has room for one more digit, of this share of its height.</summary>
    const float LossSeconds = .5f, Digit = .65f;

    /// <summary>The sum of the gains that it shows, and where the last of them was; zero: it shows something else.</summary>
    int gained;

    Vector3 gainedAt;

    /// <summary>Whose losses it shows, if it may take in more of them.</summary>
    internal BaseCharacterController? Loser { get; private set; }

    long lost;
    int mostLetters;

    /// <summary>How long it had been seen when the last loss came in.</summary>
    float taking;

    public void ShowHPGain(int value)
    {
        var place = Position;
        Show(value.ToString(), colorHP, Vector2.One);
        (gained, gainedAt) = (value, place);
    }

    internal bool TakeGain(int value, Vector3 place)
    {
        if (gained == 0 || age >= GainSeconds || Vector3.Distance(place, gainedAt) > GainWidth) return false;
        (gained, gainedAt) = (ValueChecking.CheckedAdd(gained, value), place);
        text.Text = gained.ToString();
        Measure();
        return true;
    }

    /// <summary>From then on it is seen as long as a new one.</summary>
    internal bool TakeLoss(int value)
    {
        if (taking + age >= LossSeconds) return false;
        var sum = (lost + value).ToString();
        if (sum.Length > mostLetters) return false;
        (text.Text, lost, taking, age) = (sum, lost + value, taking + age, 0);
        return true;
    }
}
