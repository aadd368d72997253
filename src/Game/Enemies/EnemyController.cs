namespace Tavro.Enemies;

/// <summary>An enemy in battle.</summary>
public partial class EnemyController : Component
{
    /// <summary>Its place in the bestiary.</summary>
    public int id;
}
