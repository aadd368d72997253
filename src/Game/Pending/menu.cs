// Stand-ins for what others are building. Whoever lands the real thing deletes its stand-in here.
namespace Tavro.BattleUI
{
    public sealed class ControlMapLevel : AnimatorPanel
    {
        [Live] public LevelMapSelect[] itemLevel = [];
        public void LoadMap(int mapId) { }
        public void ClearItemLevel(int indexNext) { }
    }

    public sealed class LevelMapSelect : Component
    {
        public void ClickStart() { }
    }

    public abstract class ControlRequestMapBase : AnimatorPanel;

    public sealed class ControlRequestMap : ControlRequestMapBase
    {
        public void ClickLevelMap(TypeLevelMap typeMap) { }
    }
}
