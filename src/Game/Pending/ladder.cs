/*
 * Runs the callback before returning, whatever isLadder says.
 */
namespace Tavro.ArenaUI;

public static class JoinCheck
{
    public static void Run(bool isLadder, Action admitted) => admitted();
}
