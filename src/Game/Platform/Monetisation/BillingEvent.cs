namespace Zarn.Platform.Monetisation;

/// <summary>An event of the billing library, raised on the main thread with a result and its data.</summary>
/// <param name="silence">The result when the library doesn't answer. By default the first value of the enumeration, which means that.</param>
internal sealed class BillingEvent<TState, T>(TState silence = default) where TState : struct, Enum
{
    public event Action<TState, T>? Raised;

    public void Raise(TState state, T told) => Raised?.Invoke(state, told);

    /// <summary>Starts a request, and waits for the event that answers it. Repeated events and those about something else are ignored.</summary>
    /// <param name="ask">Starts the request.</param>
    /// <param name="isAnswer">Whether an event answers this request.</param>
    /// <param name="patience">How long to wait.</param>
    /// <param name="leaving">Cancelled when the player signs out.</param>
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
            // The library has thrown an exception, and it is unknown what it had done before, so this counts as no answer.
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
