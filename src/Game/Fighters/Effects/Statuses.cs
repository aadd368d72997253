namespace Tavro.Fighters;

/// <summary>What is seen on a fighter for as long as it lasts. Each is a template of this name in Effects/Status.</summary>
public enum FighterStatus
{
    AttackUp, DefenceUp, SpeedUp, Invincible, Poisoned, Envenomed, Burning, Frozen, Quickened, Reversed, Slowed,
    Bleeding, Inked, Harpooned, Stung, Weakened, Sundered,
}

/// <summary>What is seen on a fighter for a moment.</summary>
public enum StatusMoment
{
    Dodge, Mend, Heal, Thorns, Revive, PowerUp, AttackGain, DefenceGain, SunPulse, TurnipPulse, InkPulse, Sun, Scowl, Pin, Cobble, Spark, Drain, Ward,
}

/// <summary>Shows what is happening to a fighter. It changes no rule; everything comes from the pool and goes when the fighter falls.</summary>
public static class Statuses
{
    /// <summary>Which template plays which animation, with which sign; and the seconds before it may come again on one fighter.</summary>
    internal readonly record struct Moment(string Template, string Animation = "", string Sign = "", float Rest = .2f)
    {
        public string Path { get; } = Folder + Template;
    }

    const string Folder = "Effects/Status/";

    static readonly string[] paths = [.. Enum.GetNames<FighterStatus>().Select(static name => Folder + name)];

    static readonly IReadOnlyDictionary<StatusMoment, Moment> moments = new Dictionary<StatusMoment, Moment>
    {
        [StatusMoment.Dodge] = new("Dodge", "dodge"),
        [StatusMoment.Mend] = new("Mend", "mend", Rest: 1),
        [StatusMoment.Heal] = new("Heal"),
        [StatusMoment.Thorns] = new("Thorns", "strike"),
        [StatusMoment.Revive] = new("Revive", "revive"),
        [StatusMoment.PowerUp] = new("PowerUp", "power", "lamp"),
        [StatusMoment.AttackGain] = new("PowerUp", "power", "attack", 1),
        [StatusMoment.DefenceGain] = new("PowerUp", "power", "defence", 1),
        [StatusMoment.SunPulse] = new("Pulse", "sun"),
        [StatusMoment.TurnipPulse] = new("Pulse", "turnip"),
        [StatusMoment.InkPulse] = new("Pulse", "ink"),
        [StatusMoment.Sun] = new("Smitten", "sun"),
        [StatusMoment.Scowl] = new("Smitten", "scowl"),
        [StatusMoment.Pin] = new("Smitten", "pin"),
        [StatusMoment.Cobble] = new("Smitten", "cobble"),
        [StatusMoment.Spark] = new("Smitten", "spark"),
        [StatusMoment.Drain] = new("Smitten", "drain"),
        [StatusMoment.Ward] = new("Ward", Sign: "ward", Rest: 1),
    };

    extension(BaseCharacterController fighter)
    {
        /// <summary>Shows it for at least this long; without a time, until it is hidden.</summary>
        public void ShowStatus(FighterStatus status, float seconds = float.PositiveInfinity) => StatusBoard.Of(fighter).Show(status, seconds);

        public void HideStatus(FighterStatus status) => fighter.Get<StatusBoard>()?.Find(status)?.End();

        /// <summary>It has just cost health, or kept off a blow.</summary>
        public void TickStatus(FighterStatus status) => fighter.Get<StatusBoard>()?.Find(status)?.Tick();

        public void ShowMoment(StatusMoment moment) => StatusBoard.Of(fighter).Show(moment, moments[moment]);
    }

    public static string PathOf(FighterStatus status) => paths[(int)status];

    public static string PathOf(StatusMoment moment) => moments[moment].Path;
}
