namespace Tavro.Enemies;

/// <summary>An enemy in battle.</summary>
public partial class EnemyController : BaseCharacterController;
