/*
 * Lets the timing of traffic be changed without touching the code that sends or handles it.
 * DelayedSocketResolver puts an action off while its delay is above 0 and otherwise leaves it to
 * DefaultSocketResolver, which runs it before returning.
 */
namespace Tactorix.Match.Transport.Online.Resolvers;

/// <summary>Decides when frames are sent, and when received ones are handled.</summary>
public interface ISocketRequestResolver
{
    void ResolveSend(Action sendAction);

    void ResolveReceive(Action receiveAction);
}

public sealed class DefaultSocketResolver : ISocketRequestResolver
{
    public void ResolveSend(Action sendAction) => sendAction();

    public void ResolveReceive(Action receiveAction) => receiveAction();
}

/// <summary>Simulates a slow connection. 0 means no delay.</summary>
public sealed class DelayedSocketResolver(float defaultValue) : ISocketRequestResolver
{
    private readonly DefaultSocketResolver _defaultResolver = new();
    /// <summary>
    /// Both directions start with the same delay and can then be set separately.
    /// </summary>
    private float _sendDelay = defaultValue;
    private float _receiveDelay = defaultValue;

    /// <param name="delay">Seconds.</param>
    public void SetSendDelay(float delay) => _sendDelay = delay;

    /// <inheritdoc cref="SetSendDelay"/>
    public void SetReceiveDelay(float delay) => _receiveDelay = delay;

    /// <summary>
    /// The delay is read at the call: after a change from 0.5 to 0, an action that waits already
    /// still waits its 0.5 seconds, and a newer one can overtake it.
    /// </summary>
    public void ResolveSend(Action sendAction)
    {
        if (_sendDelay > 0)
            Initializer.WaitForProcedure(_sendDelay, sendAction);
        else
            _defaultResolver.ResolveSend(sendAction);
    }

    public void ResolveReceive(Action receiveAction)
    {
        if (_receiveDelay > 0)
            Initializer.WaitForProcedure(_receiveDelay, receiveAction);
        else
            _defaultResolver.ResolveReceive(receiveAction);
    }
}
