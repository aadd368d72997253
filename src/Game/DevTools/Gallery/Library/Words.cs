using System.Globalization;
using Tavro.DesignData;
using Tavro.Profile;

namespace Tavro.DevTools;

/// <summary>The names of the world, as the books of the library write them.</summary>
static class Words
{
    public static ObjectDataManager Data => ObjectDataManager.Instance;

    public static string Text(string key) => Localize.GetLocalizedString(key);

    public static string Text(string key, int id) => Text(key + id.ToString(CultureInfo.InvariantCulture));

    public static string Hero(int id) => Text("hero_name_", id);

    public static string HeroFigure(int id) => "hero-" + id.ToString(CultureInfo.InvariantCulture);

    public static string EnemyFigure(int id) => "enemy-" + id.ToString(CultureInfo.InvariantCulture);

    /// <summary>Stages count from 0 in tables and from 1 on the map.</summary>
    public static string Stage(int map, int stage) => UtilityGame.Format("{0}-{1}", map + 1, stage + 1);

    /// <summary>So much of a currency, with its symbol.</summary>
    public static string Price(Item price) => price.value <= 0 ? "–" : UtilityGame.GetSymbolItem(price.id) + " " + Sheet.Number(price.value);

    public static string Stage(int map, int stage, TypeLevelMap typeMap) => $"{Stage(map, stage)} {UtilityGame.GetLocalizeTypeLevelMap(typeMap)}";

    public static string Dollars(float price) => UtilityGame.Format("${0:0.00}", price);
}
