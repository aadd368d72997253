namespace Tavro.DesignData;

/// <summary>A chest: what opening it costs and how likely each thing in it is.</summary>
public sealed class CrateData
{
    public int id;

    /// <summary>The key of its name.</summary>
    public string name = "";
    public string localize = "";

    /// <summary>Seconds between two free openings; none below 1.</summary>
    public int freeTime;

    /// <summary>Free openings a day; any number below 0.</summary>
    public int freePerDay;

    public List<RateItem> singleRateMaterials = [];
    public List<RateItem> singleRateRecipes = [];
    public List<RateItem> multiRateMaterials = [];
    public List<RateItem> multiRateRecipes = [];
    public List<NumberItem> minNumberMaterial = [];
    public List<NumberItem> maxNumberMaterial = [];

    /// <summary>Empty when the chest opens with keys alone.</summary>
    [Column(MayBeUnfit = true)] public Item priceSingle = new();
    [Column(MayBeUnfit = true)] public Item priceMulti = new();

    [Column(MayBeUnfit = true)] public float moneyPrice;
    [Column(MayBeUnfit = true)] public int requiredMember;
    public string idStoreAndroid = "";
    public string idStoreIOS = "";

    public CrateData() { }

    public CrateData(TableRow row, TextAsset rates)
    {
        row.Fill(this);
        GetRateItemFromdictionary(rates);
    }

    /// <summary>The hero's level with which half of the recipes of a single opening are of use.</summary>
    public int UsualLevel
    {
        get
        {
            var recipes = singleRateRecipes.ConvertAll(static entry => (Level: AccessoriesHelper.GetAccessoryData(entry.idItem).levelRequired, entry.rate));
            var half = recipes.Sum(static recipe => recipe.rate) / 2;
            return recipes.FindAll(recipe => recipes.Where(other => other.Level <= recipe.Level).Sum(static other => other.rate) >= half)
                .Select(static recipe => recipe.Level).DefaultIfEmpty().Min();
        }
    }

    public string StoreID => idStoreAndroid;

    public void GetRateItemFromdictionary(TextAsset rates)
    {
        foreach (var row in CSVReader.Read(rates))
        {
            var type = row.Member<TypeResources>("type");
            if (type is not (TypeResources.Materials or TypeResources.Recipes)) continue;
            var item = row.Int("id");
            var (single, multi) = (new RateItem(item, row.Int("singleRate")), new RateItem(item, row.Int("multiRate")));
            if (type == TypeResources.Recipes)
            {
                singleRateRecipes.Add(single);
                multiRateRecipes.Add(multi);
                continue;
            }
            singleRateMaterials.Add(single);
            multiRateMaterials.Add(multi);
            minNumberMaterial.Add(new NumberItem { id = item, count = row.Int("minNumberMaterial") });
            maxNumberMaterial.Add(new NumberItem { id = item, count = row.Int("maxNumberMaterial") });
        }
    }
}

public sealed class NumberItem
{
    public int id;
    public int count;
}
