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

namespace Tavro.Heroes
{
    public abstract class EquipmentStat
    {
        public LevelBase LevelEquip { get; } = new() { LevelMax = 149 };
        public bool CanUpdate() => false;
    }

#pragma warning disable CS9113
    public sealed class Weapon(Stat.StatType type, int level) : EquipmentStat;
    public sealed class Armor(Stat.StatType type, int level) : EquipmentStat;
    public sealed class Ring(Stat.StatType type, int level) : EquipmentStat;
    public sealed class Armulet(Stat.StatType type, int level) : EquipmentStat;

    public sealed class ResourceCollection
    {
        public bool AddResource(int id, int value) => true;
        public bool UpdateResource(int id, int value) => true;
    }
}
