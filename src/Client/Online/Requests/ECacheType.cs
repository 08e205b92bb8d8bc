namespace Zarn.Online.Requests;

/// <summary>Whose a kept answer is.</summary>
public enum ECacheType
{
    /// <summary>The same for every player on the device.</summary>
    Global = 0,

    /// <summary>One player's alone.</summary>
    Profile = 1,
}
