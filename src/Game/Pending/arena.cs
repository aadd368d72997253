namespace Tavro.Battle;

static class ArenaPending
{
    extension(ServerManager server)
    {
        public void SendEndBattle(object data, Action<int, bool>? callback, bool isNoti) { }
    }

    extension(GameManager manager)
    {
        public object GetEndBattleData() => manager;
    }
}
