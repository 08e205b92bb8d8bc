namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>An element with its id, and its place in the tree when that was saved.</summary>
public readonly record struct ObjRef(string ScenePath, string Path, ObjectId ID, Element? GameObj);

/// <summary>Finds a scene's elements by their ids. If two have the same id, the later one is found.</summary>
public sealed class ReferenceCollector : Behaviour
{
    private readonly Dictionary<ObjectId, ObjRef> _refs = [];

    public ReferenceCollector(params ReadOnlySpan<ObjRef> refs)
    {
        foreach (ObjRef reference in refs)
            _refs[reference.ID] = reference;
    }

    public Element? GetGameObject(ObjectId id) => _refs.GetValueOrDefault(id).GameObj;
}
