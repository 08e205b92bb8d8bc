using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>An area that gives new players something to start with.</summary>
internal interface INewcomer
{
    void Welcome(Db db, Guid profile);
}
