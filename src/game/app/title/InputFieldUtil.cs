using Brevant.Net;

namespace Brevant;

/// Texts that others will read are checked by the server: it names what is wrong, or corrects it.
public static class InputFieldUtil
{
    [Serializable]
    public class InputInfo
    {
        public TextInput InputField;
        public Text? NotesText;
        public Text AttentionText;
        public SceneObject AttentionBG;

        /// Empty: nothing is wrong.
        public void SetValidateAttention(string? message)
        {
            var isError = !string.IsNullOrEmpty(message);
            if (NotesText != null) NotesText.Object.ActiveSelf = !isError;
            AttentionText.Object.ActiveSelf = isError;
            AttentionBG.ActiveSelf = isError;
            AttentionText.Value = message ?? "";
        }

        public void SetFixedText(string? fixedText)
        {
            if (fixedText != null) InputField.SetQuietly(fixedText);
        }
    }

    public static void RequestValidateText(string inputText, TextValidationType validateType, InputInfo entry, Action<ValidationValidateTextResponse>? OnComp = null)
    {
        var api = new ValidationValidateTextApi { Param = { TextValidationType = validateType, Text = inputText } };
        api.OnSuccess += response =>
        {
            OnComp?.Invoke(response);
            entry.SetValidateAttention(response.ErrorMessage);
            entry.SetFixedText(response.FixedText);
        };
        NetworkManager.I.Request(api);
    }
}
