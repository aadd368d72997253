/*
 * Starts the developer's game and runs it for a second before a derived test begins; derived
 * classes steer it with scripts.
 */
namespace Tavro.Tests;

/// <summary>The main menu of the developer's build, with the test mode still off.</summary>
public abstract class InDevelopersMenu : IDisposable
{
    /// <summary>
    /// Not readonly, because a test may put a restarted game here, which Dispose then ends.
    /// </summary>
    private protected SampleGame game = SampleGame.OfDeveloper();

    protected InDevelopersMenu() => Play("run 1");

    protected static GameManager Manager => GameManager.Instance;

    protected void Play(string script) => game.Play(script);

    protected void TapHiddenButtons(int first = 3, int second = 3) =>
        Play(string.Join(';', Enumerable.Repeat("click hiddenButton1", first).Concat(Enumerable.Repeat("click hiddenButton2", second))));

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }
}
