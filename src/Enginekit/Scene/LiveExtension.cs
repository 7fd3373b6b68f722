namespace Enginekit;

public static class LiveExtension
{
    /// <summary>The object while it lives, a true null once it is destroyed: <c>_window.Live()?.Hide()</c>.</summary>
    public static T? Live<T>(this T? o) where T : SceneObject => o == null ? null : o;
}
