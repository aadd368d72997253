namespace Tavro.ArenaUI;

static class ArenaPending
{
    extension(ControlUIMainMenu menu)
    {
        public ControlUINamePVP? controlUILogin => null;
        public Soon? controlUiLadder => null;
    }

    public sealed class Soon
    {
        public void Calculator() { }
    }
}
