/*
 * Holds a flag and four whole numbers for the survival mode behind static properties, so that code
 * can pass them on without sharing an object. Each property reads and writes a WorldSlot of its
 * own.
 */
namespace Tavro.Battle;

public static class ManagerSurvivalMode
{
    static readonly WorldSlot<bool> continues = new();
    static readonly WorldSlot<int> gold = new(), soul = new(), experience = new(), seconds = new();

    /// <summary>
    /// Setting this leaves the four amounts as they are, so whoever sets or clears it must also see
    /// to them.
    /// </summary>
    public static bool isUsedSkip { get => continues.Value; set => continues.Value = value; }
    public static int skipGold { get => gold.Value; set => gold.Value = value; }
    public static int skipSoul { get => soul.Value; set => soul.Value = value; }
    public static int skipExp { get => experience.Value; set => experience.Value = value; }
    public static int skipTime { get => seconds.Value; set => seconds.Value = value; }
}
