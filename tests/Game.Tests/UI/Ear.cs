using Zarn.Engine.Sound;

namespace Zarn.Game.Tests.UI;

/// <summary>Records all sounds that would be audible, and plays none.</summary>
internal sealed class Ear : ISounds
{
    private readonly List<string> _heard = [];
    private readonly Dictionary<string, string> _states = [];

    /// <summary>The music states, in order.</summary>
    public List<string> States { get; } = [];

    /// <summary>The music that would be audible: that of the scene, or else that of the screen.</summary>
    public string Music => _states.GetValueOrDefault("Scene", "None") is var scene and not "None" ? scene : _states["Music_State"];

    /// <summary>The volumes, from 0 to 100.</summary>
    public Dictionary<string, float> Volumes { get; } = [];

    /// <summary>The sounds since the last call.</summary>
    public string[] Heard()
    {
        string[] heard = [.. _heard];
        _heard.Clear();
        return heard;
    }

    public void Post(string name, Element on)
    {
        if (Volumes.GetValueOrDefault("SfxVolume", 100) > 0)
            _heard.Add(name);
    }

    public void Stop(string name, Element on)
    {
    }

    public void SetState(string group, string state)
    {
        States.Add(state);
        _states[group] = state;
    }

    public void SetParameter(string name, float value) => Volumes[name] = value;
}
