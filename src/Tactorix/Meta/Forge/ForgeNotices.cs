using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Forge;

internal static class ForgeNotices
{
    /// <summary>Says in the middle of the screen why a button is locked.</summary>
    public static void Show(string key) => FlyText.MakeFlyingText(WindowManager.instance, key);
}
