namespace Zarn.DevTools.Toolbox.Menus;

/// <summary>Something that tools list by a name of its own. The game reads none.</summary>
public interface INamedBehaviour
{
    string? ScriptName { get; set; }
}

/// <summary>A behaviour with such a name, for elements that carry several of a kind.</summary>
public abstract class NamedBehaviour : Behaviour, INamedBehaviour
{
    public string? ScriptName { get; set; }
}
