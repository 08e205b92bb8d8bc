namespace Zarn.Online;

/// <summary>A manager that hands something on in every fixed step, once there is somebody in the main menu to see it.</summary>
public interface IFixedUpdateManager : IOnlineManager
{
    void FixedUpdate();
}
