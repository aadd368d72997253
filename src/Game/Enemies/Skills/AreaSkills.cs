namespace Tavro.Enemies;

/// <summary>A skill object that stays with its caster, until its time is up or the caster is dead.</summary>
public abstract class CarriedArea : Component
{
    /// <summary>How long it works on whoever comes in.</summary>
    public float timeEffect = 5;

    public float timeDestroy = 10;

    SkillObjectController controls = null!;

    protected override void OnWake() => controls = Get<SkillObjectController>()!;

    protected override void OnEnabled() => CallLater(DestroyGameObj, timeDestroy);

    protected override void OnLateFrame()
    {
        if (controls.characterController.IfAlive() is not { } owner) return;
        if (owner.isDead) DestroyGameObj();
        else Position = owner.Position;
    }

    public void DestroyGameObj() => SmartPool.Instance.Despawn(Object);
}

/// <summary>Strengthens the enemies in it. Its collider is tagged Buff, and is not on the enemies' own layer.</summary>
public sealed class ManagerAuraSkill : CarriedArea
{
    public TypeEnemyBuff typeBuff;
    public Colour colorGhost = Colour.White;
}

public abstract class ManagerDebuffSkill : CarriedArea
{
    public abstract void Execute(Collider other);

    protected override void OnContactBegin(Contact contact) => Execute(contact.Other);
}

/// <summary>Exchanges the hero's left and right.</summary>
public sealed class ManagerStunSkill : ManagerDebuffSkill
{
    public override void Execute(Collider other) => other.Get<BuffStuning>()?.Execute(timeEffect, 0);
}

/// <summary>A rain of drops in rows: over the caster's target, or from the caster on.</summary>
public sealed class ManagerSkillBang : Component
{
    const float SteepestAim = 50;

    /// <summary>Each volley is a row of the first and then a row of the second.</summary>
    public SceneObject itemSkill1 = null!, itemSkill2 = null!;

    /// <summary>Over the place where the target was when it began.</summary>
    public bool fullTarget;

    /// <summary>Each drop falls where the target is when its turn comes.</summary>
    public bool follows;

    /// <summary>The second row of a volley falls into the gaps of the first.</summary>
    public bool staggered;

    /// <summary>The width of a row.</summary>
    public float rangeRain;

    /// <summary>The drops of a row; they share the damage of one blow.</summary>
    public int sizeBangRoi;

    public float heightRain = 5;

    /// <summary>How much higher or lower a drop may begin.</summary>
    public float sizePos = 1;

    /// <summary>The drops' drift.</summary>
    public Vector2 gocRoi;

    public int maxTurn;

    /// <summary>The seconds between volleys.</summary>
    public float timeRoi;

    /// <summary>The seconds between two drops of a row, and between the two rows of a volley. Without them all fall together.</summary>
    public float secondsBetween, secondsBetweenRows;

    public int maxSize = 5;

    protected override void OnWake()
    {
        SmartPool.Instance.Preload(itemSkill1, maxSize);
        SmartPool.Instance.Preload(itemSkill2, maxSize);
    }

    public void ShowSkill() => StartRoutine(Rain(Get<SkillObjectController>()!.characterController));

    IEnumerator<Wait> Rain(BaseCharacterController caster)
    {
        var target = caster.targetTransform!;
        var (origin, aim) = (Over(target), Rotation.None);
        for (var volley = 0; volley < maxTurn; volley++)
        {
            if (!fullTarget)
            {
                origin = caster.Position;
                aim = new Rotation(Math.Clamp(Rotation.Towards((target.Position - origin).AsVector2()).Degrees + 90, -SteepestAim, SteepestAim));
            }
            for (var i = 0; i < 2 * sizeBangRoi; i++)
            {
                if (i == sizeBangRoi && secondsBetweenRows > 0) yield return Wait.Seconds(secondsBetweenRows);
                if (follows) origin = Over(target);
                var column = i % sizeBangRoi + (staggered && i >= sizeBangRoi ? .5f : 0);
                var place = new Vector3(origin.X + column * rangeRain / sizeBangRoi, origin.Y + heightRain, 0);
                Drop(i < sizeBangRoi ? itemSkill1 : itemSkill2, caster, place, aim);
                yield return secondsBetween > 0 ? Wait.Seconds(secondsBetween) : Wait.Frame;
            }
            yield return Wait.Seconds(timeRoi);
        }
        SmartPool.Instance.Despawn(Object);
    }

    Vector3 Over(SceneObject target) => target.Position - Vector3.UnitX * (rangeRain / 2);

    void Drop(SceneObject template, BaseCharacterController caster, Vector3 place, Rotation aim)
    {
        place.Y += RandNumber.Random(-sizePos, sizePos);
        var drop = SmartPool.Instance.Spawn(template, place, aim).Get<ItemRainDrop>()!;
        drop.characterController = caster;
        drop.InitSkill(true, sizeBangRoi);
        drop.SetPos(place);
        drop.SetPhysic(gocRoi);
    }
}
