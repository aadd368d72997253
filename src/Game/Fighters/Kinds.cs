/*
 * Names the kinds by which fighters, attacks, movements and animation speeds are told apart.
 */
namespace Tavro.Fighters;

public enum TypeCharacter { Actor, Enemy, Pet }

public enum TypeAttack { Normal, Shoot, Slash }

public enum TypeMove { Idle, Walk, Run, Truot, None }

public enum SpeedType { DefaultSpeed, NormalSpeed, AttackSpeed }
