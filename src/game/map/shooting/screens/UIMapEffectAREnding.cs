using Brevant;

/// <summary>What a BOSS of the story leaves who has beaten him in his own room. Its button and the back key lead on with the story.</summary>
public class UIMapEffectAREnding : Component
{
    public const string AssetPath = "UI/UIMapEffectAREnding";
    const string RowPath = "UI/UIMapStoryEndItem";

    Box m_RewardRoot;
    Button m_BackButton,
        m_StoryButton;

    [NonSerialized]
    Action? m_Back;

    [NonSerialized]
    Action? m_Story;

    public void Setup(MapPlayerDropController.DropParam drop, Action onBack, Action onStory)
    {
        m_Back = onBack;
        m_Story = onStory;
        m_BackButton.Clicked += OnBack;
        m_StoryButton.Clicked += m_Story;
        // Both the part and its BOSS bring coins.
        foreach (var item in MenuController.CombineReceiveItems(drop.DropItem ?? []))
            ResourcesUtility.Instantiate(RowPath, m_RewardRoot).Get<UIMapStoryEndItem>()!.Setup(item);
    }

    public void OnBack() => m_Back?.Invoke();
}
