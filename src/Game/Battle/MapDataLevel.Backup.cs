/*
 * Turns a map's progress into a short-keyed form for the cloud backup and back again.
 * ShortMapDataLevel and ShortMapDataState copy from the full classes in their constructors, and
 * the partial constructors of MapDataLevel and MapDataState copy the other way. The two directions
 * must name the same pairs of fields, or a value is lost or lands elsewhere on restoring.
 */
namespace Tavro.Battle;

/// <summary>A <see cref="MapDataLevel"/> in the cloud backup, under the keys that old backups have.</summary>
public sealed class ShortMapDataLevel
{
    /// <summary>
    /// Starts empty, not null, because Full calls ConvertAll on the list and would throw on null.
    /// </summary>
    public List<ShortMapDataState> no = [];
    public List<ShortMapDataState> ha = [];
    /// <summary>
    /// Filled from listDataStateExtems; the same key in ShortMapDataState carries exp.
    /// </summary>
    public List<ShortMapDataState> ex = [];
    public List<ShortMapDataState> ni = [];
    public List<ShortMapDataState> he = [];
    public List<ShortMapDataState> es = [];

    public ShortMapDataLevel() { }

    public ShortMapDataLevel(MapDataLevel map)
    {
        no = Short(map.listDataState);
        ha = Short(map.listDataStateHard);
        ex = Short(map.listDataStateExtems);
        ni = Short(map.listDataStateNightMate);
        he = Short(map.listDataStateHell);
        es = Short(map.listDataEasy);
    }

    /// <summary>
    /// Builds a new list of new states in the same order, so later wins do not alter a form already
    /// made.
    /// </summary>
    static List<ShortMapDataState> Short(List<MapDataState> states) =>
        states.ConvertAll(static state => new ShortMapDataState(state));
}

public sealed class ShortMapDataState
{
    public int ml;
    public int st;
    public Vector2 ct;
    public Vector2 bt;
    public int go;
    public int ex;
    public bool ic;

    public ShortMapDataState() { }

    public ShortMapDataState(MapDataState state)
    {
        ml = state.mapLevel;
        st = state.star;
        ct = state.clearTime;
        bt = state.bestTime;
        go = state.gold;
        ex = state.exp;
        ic = state.IsComplete;
    }
}

public sealed partial class MapDataLevel
{
    public MapDataLevel() { }

    public MapDataLevel(ShortMapDataLevel form)
    {
        listDataState = Full(form.no);
        listDataStateHard = Full(form.ha);
        listDataStateExtems = Full(form.ex);
        listDataStateNightMate = Full(form.ni);
        listDataStateHell = Full(form.he);
        listDataEasy = Full(form.es);
    }

    static List<MapDataState> Full(List<ShortMapDataState> states) =>
        states.ConvertAll(static state => new MapDataState(state));
}

public sealed partial class MapDataState
{
    public MapDataState() { }

    /// <summary>
    /// Times are copied as they stand, already in minutes and seconds, so they must not go through
    /// UtilityGame.ConvertTime again.
    /// </summary>
    public MapDataState(ShortMapDataState form)
    {
        mapLevel = form.ml;
        star = form.st;
        clearTime = form.ct;
        bestTime = form.bt;
        gold = form.go;
        exp = form.ex;
        IsComplete = form.ic;
    }
}
