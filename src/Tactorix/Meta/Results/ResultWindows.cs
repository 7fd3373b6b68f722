using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Results;

/// <summary>The screens after a match wait for each other, so none of them may leave its caller waiting.</summary>
internal static class ResultWindows
{
    /// <summary>Shows a window without a cover. Resolves when it has been hidden again, or at once when windows are blocked.</summary>
    /// <param name="onHide">Runs just before, once.</param>
    public static Deferred Show(string name, bool hideOthers, Action? onShown = null, Action? onHide = null)
    {
        var hidden = new Deferred();
        if (onHide != null)
            hidden.Done(onHide);
        WindowManager.ShowWindow(name, onShown, hideOthers, showFade: false, onHide: hidden.End).Fail(() =>
        {
            if (!WindowManager.GetOppenedWindows().Contains(name)) // else it is on its way out
                hidden.End();
        });
        return hidden;
    }

    /// <summary>Resolves the promise unless that has happened already.</summary>
    public static void End(this Deferred? wait)
    {
        if (wait != null && BaseDeferred.IsPending(wait))
            wait.Resolve();
    }
}
