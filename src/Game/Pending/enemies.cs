// Stand-ins for what others are building. Whoever lands the real thing deletes its stand-in here.
namespace Tavro.Enemies;

sealed class PendingPetAI
{
    public PlayerController? mController;
    public PendingPetAI aiBase => this;
    public void EnableAI() { }
}

static class PendingForEnemies
{
    extension(PlayerController hero)
    {
        public void SetFreeze() { }
        public void EndFreeze() { }
    }

    extension(PetController pet)
    {
        public PlayerController playerController { get => null!; set { } }
        public PendingPetAI autoController { get => new(); set { } }
        public SceneObject targetTransform { get => null!; set { } }
        public void InitUpdateInfo() { }
    }
}
