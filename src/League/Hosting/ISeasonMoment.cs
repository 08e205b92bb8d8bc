namespace Zarn.League.Hosting;

/// <summary>How far the season has come, for whoever tells of it.</summary>
internal interface ISeasonMoment
{
    /// <summary>Ends when everything has happened that is due by now, or can't happen yet: players go on with what is known.</summary>
    Task UpToDate();
}
