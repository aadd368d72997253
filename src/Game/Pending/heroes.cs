// Stand-ins for what others are building. Whoever lands the real thing deletes its stand-in here.
namespace Tavro.Fighters
{
    public static class PlayerSpineController
    {
        public static SpineController GetPlayer(BaseCharacterController control) => null!;
        public static void PlayAnimGetHurt(this SpineController spine) { }
    }

    public static class PetSpineController
    {
        public static SpineController GetPet(BaseCharacterController control) => null!;
    }
}
