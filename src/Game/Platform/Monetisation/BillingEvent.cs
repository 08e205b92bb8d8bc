namespace Zarn.Platform.Monetisation;

/// <summary>One kind of thing that the billing tells, always on the main thread: how it went, and what it is about.</summary>
/// <param name="silence">How it went when nobody tells. By itself the first state, which says so.</param>
internal sealed class BillingEvent<TState, T>(TState silence = default) where TState : struct, Enum
{
    public event Action<TState, T>? Raised;

    public void Raise(TState state, T told) => Raised?.Invoke(state, told);

    /// <summary>Asks for something and waits until this tells of it. What it tells twice, or about something else, is no answer.</summary>
    /// <param name="ask">Has the billing library begin.</param>
    /// <param name="isAnswer">Whether what is told is about this.</param>
    /// <param name="patience">How long to wait.</param>
    /// <param name="leaving">Ends the wait with the player.</param>
    public async Task<(TState State, T? Told)> Answer(Action ask, Func<T, bool> isAnswer, TimeSpan patience, CancellationToken leaving)
    {
        TaskCompletionSource<(TState, T?)> answer = new();
        Raised += Hear;
        try
        {
            ask();
            return await answer.Task.WaitAsync(patience, Time.Provider, leaving);
        }
        catch (TimeoutException)
        {
            return (silence, default);
        }
        catch (Exception error) when (!leaving.IsCancellationRequested)
        {
            // The library has broken, and nobody knows what it has done before.
            Logger.ErrorLocal(LogCategory.PrimaryStore, "The billing library has failed: {0}", error);
            return (silence, default);
        }
        finally
        {
            Raised -= Hear;
        }

        void Hear(TState state, T told)
        {
            if (isAnswer(told))
                answer.TrySetResult((state, told));
        }
    }
}
