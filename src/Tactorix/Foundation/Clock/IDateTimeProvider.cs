namespace Tactorix.Foundation.Clock;

/// <summary>The current time, for code that must also run with another clock.</summary>
public interface IDateTimeProvider : IService
{
    DateTime Now { get; }
}

/// <summary>The server's clock.</summary>
public sealed class DateTimeModuleAdapter : IDateTimeProvider
{
    public DateTime Now => DateTimeModule.ServerNow;
}

/// <summary>A clock that only moves when <see cref="PassTime"/> is called.</summary>
/// <remarks>Not used yet. For trying out what waits for a date.</remarks>
public sealed class DateTimeProviderMock(DateTime now) : IDateTimeProvider
{
    public DateTime Now { get; private set; } = now;

    public void PassTime(TimeSpan timeSpan) => Now += timeSpan;
}
