namespace Tactorix.Server.Http;

/// <summary>Limits how many tasks run at a time; the others wait without blocking a thread.</summary>
internal sealed class Turns(int atATime)
{
    private readonly SemaphoreSlim _free = new(atATime);

    public async Task<T> Take<T>(Func<Task<T>> work, CancellationToken givenUp)
    {
        await _free.WaitAsync(givenUp);
        try
        {
            return await work();
        }
        finally
        {
            _free.Release();
        }
    }
}
