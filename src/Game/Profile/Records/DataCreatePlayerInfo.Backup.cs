/*
 * Copies a created hero into the short backup form and rebuilds it from there, with one
 * constructor for each direction. Both must treat a key alike, above all sk, which packs two
 * fields into one.
 */
namespace Tavro.Profile;

/// <summary>A <see cref="DataCreatePlayerInfo"/> in the cloud backup; see <see cref="ShortDataCreatePlayer"/> on its keys.</summary>
public sealed class ShortDataCreatePlayerInfo
{
    public int ic;
    public int ip;
    public int lv;
    public string na = "";
    public int at;
    public int de;
    public int hp;
    public List<int>? ia;
    public float ex;
    public int w;
    public int a;
    public int r;
    public int v;
    public int sk;

    public ShortDataCreatePlayerInfo() { }

    public ShortDataCreatePlayerInfo(DataCreatePlayerInfo hero)
    {
        ic = hero.indexCreate;
        ip = hero.idPlayer;
        lv = hero.LvPlayer;
        na = hero.Name;
        ia = hero.IdAccessory;
        ex = hero.ExpPlayer;
        w = hero.LvWeapon;
        a = hero.LvArmor;
        r = hero.LvRing;
        v = hero.LvVong;
        // An active skin 4 is stored as 4 and restored as active. Without an active skin -1 is
        // stored, so the hero comes back with activeSkinId -1 and the earlier id is not kept.
        sk = hero.isActiveSkin ? hero.activeSkinId : -1;
    }
}

public sealed partial class DataCreatePlayerInfo
{
    public DataCreatePlayerInfo(ShortDataCreatePlayerInfo form)
    {
        indexCreate = form.ic;
        idPlayer = form.ip;
        LvPlayer = form.lv;
        Name = form.na;
        _idAccessoryNew = form.ia ?? [];
        ExpPlayer = form.ex;
        LvWeapon = form.w;
        LvArmor = form.a;
        LvRing = form.r;
        LvVong = form.v;
        activeSkinId = form.sk;
        isActiveSkin = form.sk >= 0;
    }
}
