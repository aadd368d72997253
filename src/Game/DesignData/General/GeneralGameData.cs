namespace Tavro.DesignData;

/// <summary>
/// Most of the game's tables: shops, gifts, battle rules, events. The build fills them from their texts; the running
/// game only reads them. Each family stands in a file of its own, and all are asked for by <see cref="ObjectDataManager"/>.
/// </summary>
public abstract partial class GeneralGameData : SingletonMonoDontDestroy<ObjectDataManager>
{
    public GeneralGameData generalGameData => this;
}
