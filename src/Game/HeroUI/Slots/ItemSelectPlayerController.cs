namespace Tavro.HeroUI;

/// <summary>What a hero's card holds, for a layout that fills its cards itself.</summary>
public sealed class ItemSelectPlayerController : Component
{
    public string nameplayer = "";
    public float attackplayer, defplayer, hpplayer, Expplayer;
    public Sprite? imgselect, imgCreate, imgunlock;
    public List<SceneObject> effects = [];
    public List<string> traits = [];
}
