namespace Tactorix.Ui.Framework.Windows;

// The shown windows form a stack. Their depths are 30 apart.
public sealed partial class WindowManager
{
    public const int WindowDepthDelta = 30;

    /// <summary>Any shown window, or null.</summary>
    public WindowScript? openedWindow
    {
        get
        {
            foreach (var window in Registry.Values)
            {
                if (window.isShown && window.Owner.ActiveSelf)
                    return window;
            }
            return null;
        }
    }

    /// <summary>The topmost window that is shown or focused, or null.</summary>
    public WindowScript? TopOpenedWindow(string? exceptWindow = null)
    {
        WindowScript? top = null;
        foreach (var (name, window) in Registry)
        {
            if ((window.isShown || window.isFocused) && name != exceptWindow && (top == null || window.currentDepth > top.currentDepth))
                top = window;
        }
        return top;
    }

    /// <summary>0 without any window.</summary>
    public int GetMaxDepth()
    {
        var depth = 0;
        foreach (var window in Registry.Values)
        {
            if (window.isShown || window.isFocused)
                depth = Math.Max(depth, window.currentDepth);
        }
        return depth;
    }

    /// <summary>The names of all windows, by depth. Of equal ones the newer is above.</summary>
    public IEnumerable<string> GetSortedWindows(bool isTopFirst)
    {
        var sorted = Registry.OrderBy(entry => entry.Value.currentDepth).Select(entry => entry.Key);
        return isTopFirst ? sorted.Reverse() : sorted;
    }

    /// <summary>Renumbers the stack from the bottom, and disables the windows below a solid background.</summary>
    private void ShiftWindowsBack()
    {
        var stack = Registry.Values
            .Where(window => window.isShown || window.Owner.ActiveSelf)
            .OrderBy(window => window.currentDepth).ToList();
        var covering = stack.FindLastIndex(window => window.isShown && window.hasSolidBg);
        for (var i = 0; i < stack.Count; i++)
        {
            stack[i].Owner.SetActive(!stack[i].isShown || i >= covering);
            stack[i].SetDepth(WindowDepthDelta * (i + 1));
        }
    }
}
