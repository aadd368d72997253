/*
 * The getter answers false and the setter keeps nothing it is given.
 */
namespace Tavro.Rewards;

static class PendingForCounters
{
    extension(SceneMainMenu menu)
    {
        public bool isCanRewardDaAchievement { get => false; set { } }
    }
}
