namespace Tavro.Rewards;

static class PendingForCounters
{
    extension(EnemyController enemy)
    {
        public bool isBoss => false;
        public bool dontCountDie => false;
        public int GetScore() => 0;
    }

    extension(MapLevelManager maps)
    {
        public int GetMapStar() => 0;
        public bool IsCompletedMap(TypeLevelMap typeMap, int mapId) => false;
    }

    extension(SceneMainMenu menu)
    {
        public bool isCanRewardDaAchievement { get => false; set { } }
    }
}
