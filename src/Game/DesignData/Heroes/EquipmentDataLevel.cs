namespace Tavro.DesignData;

/// <summary>What a piece of equipment is worth at one level, and the price of the next.</summary>
public sealed class EquipmentDataLevel
{
    public EquipmentDataLevel() { }

    public EquipmentDataLevel(int iconId, float attack, float defend, float hp, float critical, int priceGold, int priceSoul)
    {
        IconId = iconId;
        Attack = attack;
        Defend = defend;
        Hp = hp;
        Critical = critical;
        PriceGold = priceGold;
        PriceSoul = priceSoul;
    }

    /// <summary>Which of its looks it shows.</summary>
    public int IconId { get; set; }
    public float Hp { get; set; }
    public float Attack { get; set; }
    public float Defend { get; set; }
    public float Speed { get; set; }
    public float AttackSpeed { get; set; }
    public float Critical { get; set; }
    public float CriticalRate { get; set; }
    public int PriceGold { get; set; }
    public int PriceSoul { get; set; }
}
