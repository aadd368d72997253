namespace Tavro.Battle;

/// <summary>Why a battle was lost.</summary>
public enum TypeGameOver { TimeOver, HealthOver, EnemiesOver }
