/*
 * Holds a single pair of bonuses; each row read overwrites the last, so the final row of the table
 * stays.
 */
namespace Tavro.DesignData;

/// <summary>What each new hero level brings.</summary>
public sealed class BonusLevelUp
{
    public int gem;
    public int stamina;

    public BonusLevelUp() { }

    public BonusLevelUp(int gem, int stamina)
    {
        this.gem = gem;
        this.stamina = stamina;
    }

    public void LoadDataCsv(TextAsset csv)
    {
        // The soul column fills gem.
        foreach (var row in CSVReader.Read(csv)) (gem, stamina) = (row.Int("soul"), row.Int("stamina"));
    }
}
