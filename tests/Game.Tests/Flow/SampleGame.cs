using Tavro.Developer;
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The sample player in the main menu of the real game, at noon in the middle of a month.</summary>
sealed class SampleGame : Start
{
    public static readonly DateTimeOffset Noon = new(2026, 12, 15, 12, 0, 0, TimeSpan.Zero);

    readonly string folder;
    readonly bool isDevelopers;
    bool keepsFolder;

    /// <param name="player">Who plays.</param>
    /// <param name="line"><see cref="WebLine.Dead"/> is the server switched off; later, set <see cref="Web.Line"/>.</param>
    /// <param name="scene">Goes somewhere else than to the main menu.</param>
    /// <param name="ownContent">See <see cref="Start.OwnContent"/>.</param>
    public SampleGame(SamplePlayer? player = null, WebLine line = WebLine.ByHand, Action? scene = null, bool ownContent = false)
        : this(Directory.CreateTempSubdirectory("tavro-sample-").FullName, new HandCalendar(Noon), player, line, scene, ownContent, false) { }

    SampleGame(string folder, HandCalendar calendar, SamplePlayer? player, WebLine line, Action? scene, bool ownContent, bool isDevelopers)
        : base(folder, calendar, ownContent, () =>
    {
        if (isDevelopers) DeveloperBuild.Install();
        Web.Line = line;
        (player ?? new SamplePlayer()).Enter();
        if (scene is null) SceneManager.Open(NameScene.mainMenu);
        else scene();
    }) => (this.folder, this.isDevelopers) = (folder, isDevelopers);

    /// <summary>The same in the developer's build; the test mode is off, as at every start.</summary>
    public static SampleGame OfDeveloper(Action? scene = null) =>
        new(Directory.CreateTempSubdirectory("tavro-sample-").FullName, new HandCalendar(Noon), null, WebLine.ByHand, scene, false, true);

    /// <summary>Ends this game where it stands and begins another with its saves, so much later.</summary>
    public SampleGame Restart(TimeSpan later = default, WebLine line = WebLine.ByHand)
    {
        keepsFolder = true;
        Dispose();
        Calendar.Advance(later);
        return new SampleGame(folder, Calendar, null, line, null, false, isDevelopers);
    }

    public override void Dispose()
    {
        if (IsOver) return;
        base.Dispose();
        if (!keepsFolder) Directory.Delete(folder, true);
    }
}
