namespace Tavro.Rewards;

static class PendingForCounters
{
    extension(EnemyController enemy)
    {
        public bool isBoss => false;
        public int GetScore() => 0;
    }

    extension(SceneMainMenu menu)
    {
        public bool isCanRewardDaAchievement { get => false; set { } }
    }
}
