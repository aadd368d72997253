namespace Tavro.Core;

/// <summary>What an object is to those who touch it. A new tag is a line here; templates and code can use no other.</summary>
public static class Tags
{
    public const string Ground = "ground";
    public const string Player = "Player";
    public const string Enemy = "Enemy";
    public const string PlayerAttack = "PlayerAttack";
    public const string PetAttack = "PetAttack";
    public const string BulletSlow = "BulletSlow";
    public const string Buff = "Buff";
}

/// <summary>The groups that cameras see and that decide who touches whom.</summary>
public static class GameLayers
{
    public const string Default = "Default";

    /// <summary>Everything that the interface's camera sees.</summary>
    public const string Interface = "Interface";

    public const string Ground = "Ground";
    public const string Hero = "Hero";
    public const string Enemy = "Enemy";
    public const string Pickup = "Pickup";

    /// <summary>Stops heroes and pickups, and nobody else.</summary>
    public const string Wall = "Wall";

    /// <summary>Enemies and pickups pass through their own kind and each other, so a crowd costs no contacts of its own.</summary>
    internal static void Separate()
    {
        foreach (var (one, other) in (ReadOnlySpan<(string, string)>)[(Enemy, Enemy), (Pickup, Pickup), (Enemy, Pickup)])
            Physics.Current.SetMeeting(Layers.Of(one), Layers.Of(other), false);
        for (var layer = 0; layer < 32; layer++) Physics.Current.SetMeeting(Layers.Of(Wall), layer, layer == Layers.Of(Hero) || layer == Layers.Of(Pickup));
    }
}

/// <summary>What the player's hands can ask for in a battle, besides steering (<see cref="Input.Steering"/>).</summary>
public static class Actions
{
    public const string Attack = "Attack";
    public const string Jump = "Jump";
    public const string Dash = "Dash";
    public const string Skill1 = "Skill1";
    public const string Skill2 = "Skill2";
    public const string Skill3 = "Skill3";
    public const string Skill4 = "Skill4";

    /// <summary>The first key of each is the one that its button shows.</summary>
    internal static void BindKeys()
    {
        Bind(Attack, Key.J);
        Bind(Jump, Key.K, Key.Space, Key.W, Key.Up);
        Bind(Dash, Key.L, Key.LeftShift, Key.RightShift);
        Bind(Skill1, Key.D1);
        Bind(Skill2, Key.D2);
        Bind(Skill3, Key.D3);
        Bind(Skill4, Key.D4);
    }

    static void Bind(string action, params ReadOnlySpan<Key> keys) => Input.Current.Action(action).Keys.AddRange(keys);
}
