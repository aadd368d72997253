/*
 * Loads the tables around other players: Facebook rewards and groups, the ladder's shop and ranks,
 * and the names for opponents. Most loaders make one object per row and replace their list. The
 * Facebook rewards are read by column into a single record, and the names are gathered row by row
 * into two lists.
 */
namespace Tavro.DesignData;

public abstract partial class GeneralGameData
{
    public FacebookData facebookData = new();
    public List<ItemShopLadder> listDataLadderShop = [];
    public List<LadderRank> listRankLadder = [];
    public NameCollections allName = new();
    public List<FacebookGroupId> allFacebookGroupId = [];

    /// <summary>Single values stand in the first row; the rewards for sharing run down their column.</summary>
    public void LoadDataFacebook(TextAsset dataFacebook)
    {
        var columns = CSVReader.ReadPro(dataFacebook);
        // The field already points to the new record while it is being filled, so an error further
        // down leaves it partly filled.
        var data = facebookData = new FacebookData();
        data.likeReward = Reward("like_reward", 0);
        var shares = columns.Column("share_reward");
        // Empty cells are skipped, so a place in shareRewards is not always the row: a reward, a
        // blank and a reward give places 0 and 1.
        for (var row = 0; row < shares.Count; row++)
            if (shares[row].Length > 0)
                data.shareRewards.Add(Reward("share_reward", row));
        data.shareMaxTurnPerDay = columns.Int("share_max_turn_per_day", 0);
        data.inviteReward = Reward("invite_reward", 0);
        data.maxRewardInOneInvite = columns.Int("invite_max_resource", 0);
        data.inviteMaxTurnPerDay = columns.Int("invite_max_turn_per_day", 0);
        data.joinGroupReward = Reward("join_group_reward", 0);

        FacebookReward Reward(string column, int row) => new(columns.Item(column, row));
    }

    public void LoadDataFacebookGroupId(TextAsset allFbGroupId) => allFacebookGroupId = CSVReader.Rows(allFbGroupId, static row => new FacebookGroupId(row));

    public void LoadDataShopLadder(TextAsset data) => listDataLadderShop = CSVReader.Rows(data, static row => new ItemShopLadder(row));

    public void LoadDataRankLadder(TextAsset data) => listRankLadder = CSVReader.Rows(data, static row => new LadderRank(row));

    public void LoadDataNameCollections(TextAsset data)
    {
        // A fresh collection keeps a second load from adding the names again.
        allName = new NameCollections();
        foreach (var row in CSVReader.Read(data)) allName.AddName(row);
    }
}

/// <summary>Names for opponents who have none.</summary>
public sealed class NameCollections
{
    public List<string> firstName = [];
    public List<string> lastName = [];

    /// <summary>
    /// Adds one entry to each list, so a row's two names share the same index.
    /// </summary>
    public void AddName(TableRow row)
    {
        firstName.Add(row.Text("firstName"));
        lastName.Add(row.Text("lastName"));
    }
}
