namespace Zarn.League.Hosting;

/// <summary>Brings the season up to date for routes that tell of it.</summary>
internal interface ISeasonMoment
{
    /// <summary>Ends when everything that is due has happened, or can't happen at the moment: then players go on with what is known.</summary>
    Task UpToDate();
}
