using Microsoft.Extensions.DependencyInjection;
using Zarn.League.Accounts;
using Zarn.League.Basics;
using Zarn.League.Hosting;
using Zarn.League.Notifications;
using Zarn.League.Parameters;

namespace Zarn.League;

/// <summary>Every area of the league and what it is made of: the one place that knows them all.</summary>
internal static class Areas
{
    public static void Add(IServiceCollection services)
    {
        services.Area<BasicsArea>();
        // The order is that of the tables: a player's row comes before what refers to it.
        services.Area<AccountsArea>().With<Sessions>().With<Profiles>().With<Logins>();
        services.Area<NotificationsArea>().With<Notices>().With<Announcements>();
        services.Area<ParametersArea>().With<ParameterGroups>();
    }

    private static IServiceCollection Area<T>(this IServiceCollection services) where T : class, IArea =>
        services.AddSingleton<IArea, T>();

    private static IServiceCollection With<T>(this IServiceCollection services) where T : class => services.AddSingleton<T>();
}
