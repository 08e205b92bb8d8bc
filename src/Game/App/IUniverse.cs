namespace Zarn.App;

/// <summary>A set of services that begin and end together, once for each start of the game.</summary>
public interface IUniverse
{
    void Init();

    void Shutdown();
}
