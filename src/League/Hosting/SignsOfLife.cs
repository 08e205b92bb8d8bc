using Microsoft.AspNetCore.Http;

namespace Zarn.League.Hosting;

/// <summary>
/// Lets a client hear that its answer is coming while the league works on it for long, such as on all it has missed while it was closed.
/// Blanks before JSON mean nothing.
/// </summary>
internal static class SignsOfLife
{
    private static readonly TimeSpan _pause = TimeSpan.FromSeconds(5);

    private static readonly byte[] _blank = [(byte)' '];

    /// <summary>Waits for the answer. If that takes long, the response begins meanwhile, as a success.</summary>
    public static async Task<Answer> Until(Func<Task<Answer>> work, HttpResponse response, TimeProvider time)
    {
        response.ContentType = Answer.Json;
        // On another thread, because the work may hold up its own for all of that time.
        Task<Answer> answer = Task.Run(work);
        while (true)
        {
            await ((Task)answer).WaitAsync(_pause, time).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            if (answer.IsCompleted)
                return await answer;
            await response.Body.WriteAsync(_blank, CancellationToken.None);
            await response.Body.FlushAsync(CancellationToken.None);
        }
    }
}
