namespace Tactorix.Foundation.Async;

internal static class Callbacks
{
    /// <summary>
    /// Runs the actions in order, without allocating; those added or cleared meanwhile count. One that throws is logged
    /// and does not keep the others from running: they belong to other features.
    /// </summary>
    public static void RunAll(this List<Action> actions)
    {
        for (var i = 0; i < actions.Count; i++)
        {
            try
            {
                actions[i]();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }
}
