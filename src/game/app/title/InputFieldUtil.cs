using Brevant.Net;

namespace Brevant;

/// <summary>Texts that others will read are checked by the server: it names what is wrong, or corrects it.</summary>
public abstract class InputFieldUtil
{
    [Serializable]
    public class InputInfo
    {
        public TextInput InputField;
        public Text? NotesText;
        public Text AttentionText;
        public SceneObject AttentionBG;
    }

    public static void RequestValidateText(
        string inputText,
        TextValidationType validateType,
        InputInfo entry,
        Action<ValidationValidateTextResponse>? OnComp = null
    )
    {
        var api = new ValidationValidateTextApi { Param = { TextValidationType = validateType, Text = inputText } };
        api.OnSuccess += response =>
        {
            OnComp?.Invoke(response);
            SetValidateAttention(entry, response.ErrorMessage);
            SetFixedText(entry, response.FixedText);
        };
        // Input isn't blocked: the click that ends the edit may be on a button, and it counts.
        NetworkManager.I.Request(api, ShowConnectingOption.None);
    }

    /// <summary>Shows what is wrong with a field; an empty message hides that.</summary>
    public static void SetValidateAttention(InputInfo entry, string? message)
    {
        var isError = !string.IsNullOrEmpty(message);
        entry.NotesText?.Object.ActiveSelf = !isError;
        entry.AttentionText.Object.ActiveSelf = isError;
        entry.AttentionBG.ActiveSelf = isError;
        entry.AttentionText.Value = message ?? "";
    }

    public static void SetFixedText(InputInfo entry, string? fixedText)
    {
        if (fixedText is not null)
            entry.InputField.SetQuietly(fixedText);
    }
}

/// <summary>Does the same for texts that may be styled.</summary>
public abstract class RichInputFieldUtil : InputFieldUtil;
