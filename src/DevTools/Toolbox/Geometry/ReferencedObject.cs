namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Gives an element the id by which it can be found.</summary>
public sealed class ReferencedObject(ObjRef objRef) : Behaviour
{
    public const char PathSeparator = '/';

    public string ScenePath => objRef.ScenePath;
    public string Path => objRef.Path;
    public ObjectId ID => objRef.ID;
}
