namespace Tavro.Community;

/// <summary>What a gift code asks to switch the test mode. Nothing in a player's build is one, so there the wish is dropped.</summary>
public interface ITestModeSwitch
{
    void SetCheat();
}
