/*
 * Signs the player in with a migration number, typed in several fields, and a password. OpenUI
 * pushes the screen together with its two callbacks, and OnOpen wires the fields so that typing
 * runs on from one to the next. OnClickLogin checks the input and joins the parts, then Login
 * sends them. A token in the response goes to PostAccountLogin with the user's id, and going back
 * runs OnBack, which pops the screen.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UITitleAccountLoginMigrationNumberParam : UIStacker.DefaultParam
{
    public required Action OnBack;
    public required Action<string, string> PostAccountLogin;

    public static void OpenUI(UIStacker stacker, Action<string, string> postAccountLogin) =>
        stacker.Push<UITitleAccountLoginMigrationNumber>(
            UITitleAccountLoginMigrationNumber.AssetPath,
            new UITitleAccountLoginMigrationNumberParam
            {
                OnBack = () => stacker.Pop(),
                PostAccountLogin = postAccountLogin,
            }
        );
}

/// <summary>A text field with a placeholder object of its own.</summary>
[Serializable]
public class InputFieldWithPlaceholderObj
{
    public TextInput inputField;
    public SceneObject? placeholder;

    public void Setup()
    {
        // Changed reports only later edits, so the text that the field already holds is shown by
        // hand once.
        Show(inputField.Value);
        inputField.Changed += Show;
    }

    void Show(string text)
    {
        placeholder?.ActiveSelf = text == "";
    }
}

/// <summary>The number and password that the player got for moving to another device.</summary>
public class UITitleAccountLoginMigrationNumber : AppStackableUI<UITitleAccountLoginMigrationNumberParam>
{
    public const string AssetPath = "UI/UITitleAccountLoginMigrationNumber";

    /// <summary>The number's parts.</summary>
    List<InputFieldWithPlaceholderObj> m_Codes = [];
    TextInput m_inputfieldPassword;

    protected override IEnumerator OnOpen(UITitleAccountLoginMigrationNumberParam? param)
    {
        foreach (var code in m_Codes)
            code.Setup();
        // A full field moves the focus to the next one.
        TextInput[] inputs = [.. m_Codes.Select(code => code.inputField), m_inputfieldPassword];
        // Pairs each field with its follower: three number fields give (1, 2), (2, 3) and (3,
        // password). The password has no follower, so it never passes the focus on.
        foreach (var (input, next) in inputs.Zip(inputs.Skip(1)))
            input.Changed += text =>
            {
                // The focus test keeps a text that is set while the player is elsewhere from
                // pulling the focus away.
                if (text.Length == input.MaximumLength && input.IsFocused)
                    next.Focus();
            };
        yield break;
    }

    public void OnClickLogin()
    {
        // Empty parts are looked for one by one, because joining hides them: "12", "" and "34"
        // would give 1234, a number that parses.
        var isComplete = m_inputfieldPassword.Value != "" && !m_Codes.Exists(code => code.inputField.Value == "");
        // The parts are joined as text, so zeros inside the number count: "12" and "034" give
        // 12034. Text that is no number, or is too big for a long, ends in the dialog too.
        if (isComplete && long.TryParse(string.Concat(m_Codes.Select(code => code.inputField.Value)), out var number))
            Login(number);
        else
            UIManager.I.OpenOkDialog("", MessageId.CommonData.AccountLogin_NumberNotWhole);
    }

    void Login(long code) =>
        NetworkManager.I.Request(
            new SnsLoginMigrationNumberApi { Param = { Code = code, Password = m_inputfieldPassword.Value } },
            response =>
            {
                if (!string.IsNullOrEmpty(response.Token))
                    m_Param.PostAccountLogin(response.Token, response.User.Id);
            }
        );

    public void OnClickBack()
    {
        StopTasks();
        m_Param.OnBack();
    }

    protected override void OnBackKey() => OnClickBack();
}
