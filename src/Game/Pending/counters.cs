namespace Tavro.Rewards;

static class PendingForCounters
{
    extension(EnemyController enemy)
    {
        public bool isBoss => false;
        public int GetScore() => 0;
    }
}
