/*
 * Gives a menu a controlUILogin that is null, so callers must check.
 */
namespace Tavro.ArenaUI;

static class ArenaPending
{
    extension(ControlUIMainMenu menu)
    {
        public ControlUINamePVP? controlUILogin => null;
    }
}
