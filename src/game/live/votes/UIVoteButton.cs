using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>The button for one answer.</summary>
public class UIVoteButton : Component
{
    Text m_Text;
    Button m_Button;
    SceneObject m_SelectedImage,
        m_LockImage;

    public bool IsSelected { get; private set; }

    /// <summary>The id of the answer that this button chooses.</summary>
    public int Id { get; private set; }

    /// <summary>A null option locks the button.</summary>
    public void Setup(VoteQuestionOption? option, Action<UIVoteButton> onSelected)
    {
        m_LockImage.ActiveSelf = option is null;
        m_Button.Interactable = option is not null;
        m_Text.Value = option?.Option ?? "";
        Id = option?.ID ?? 0;
        m_Button.Clicked += () => onSelected(this);
        ChangeSelect(false);
    }

    public void ChangeSelect(bool isSelected) => m_SelectedImage.ActiveSelf = IsSelected = isSelected;
}
