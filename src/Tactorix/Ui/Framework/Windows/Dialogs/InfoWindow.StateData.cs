/*
 * Carries the content of a message box from the table or a caller to the window's Fill. The text
 * getters localize their keys at each read until a text is set, so a key may still be changed
 * after construction.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Ui.Framework.Windows.Dialogs;

public partial class InfoWindow
{
    /// <summary>The content of a message box. Texts take precedence over text keys.</summary>
    public sealed class StateData
    {
        private string? _title;
        private string? _message;
        private string? _buttonText;

        public StateData() { }

        /// <summary>
        /// Both buttons get the same key; ButtonText reads the left one.
        /// </summary>
        public StateData(string situation, string buttonKey, string icon)
        {
            UseTextsOf(situation);
            ButtonKeyLeft = ButtonKeyRight = buttonKey;
            Icon = icon;
            IconScale = 0.75f;
        }

        public string? StateName { get; set; }
        public string? Icon { get; set; }
        public float IconScale { get; set; }
        public string? TitleKey { get; set; }
        public string? MessageKey { get; set; }
        public string? ButtonKeyLeft { get; set; }
        public string? ButtonKeyRight { get; set; }
        public string? ButtonSpriteLeft { get; set; }
        public string? ButtonSpriteRight { get; set; }
        public BackgroundButtonStates BgLeftButton { get; set; } = BackgroundButtonStates.Negative;
        public BackgroundButtonStates BgRightButton { get; set; }

        public string Title
        {
            // Only null falls back to the key: an empty text that was set stays empty.
            get => _title ?? Localization.Localize(TitleKey);
            set => _title = value;
        }

        public string Message
        {
            get => _message ?? Localization.Localize(MessageKey);
            set => _message = value;
        }

        public string ButtonText
        {
            get => _buttonText ?? Localization.Localize(ButtonKeyLeft);
            set => _buttonText = value;
        }

        /// <summary>
        /// GetData hands out such copies, so a caller can change its message without changing the
        /// table's entry.
        /// </summary>
        public StateData Clone() => (StateData)MemberwiseClone();

        /// <summary>
        /// For "Foo" the keys are #info_window_Foo_title and #info_window_Foo_descr. Texts already
        /// set still win over them.
        /// </summary>
        internal void UseTextsOf(string situation) =>
            (TitleKey, MessageKey) = ($"#info_window_{situation}_title", $"#info_window_{situation}_descr");
    }
}
