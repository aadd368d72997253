namespace Tavro.Fighters;

/// <summary>A companion in battle.</summary>
public partial class PetController : Component
{
    public int id;
}
