using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>An area that gives something to every new player.</summary>
internal interface INewcomer
{
    void Welcome(Db db, Guid profile);
}
