namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Tells an element the id and the place that it is noted with.</summary>
public sealed class ReferencedObject(ObjRef objRef) : Behaviour
{
    public const char PathSeparator = '/';

    public string ScenePath => objRef.ScenePath;
    public string Path => objRef.Path;
    public ObjectId ID => objRef.ID;
}
