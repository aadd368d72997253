namespace Tavro.Enemies;

/// <summary>Climbs out of the picture and drops back into it. Meanwhile nothing hits the place where it stood.</summary>
public sealed class CeilingClimber : MonsterHabit
{
    public string e_Gone = "", e_Back = "";

    protected override void HandleEvent(Playing playing, string name)
    {
        if (name == e_Gone || name == e_Back) controller.CanHurt = name == e_Back;
    }
}
