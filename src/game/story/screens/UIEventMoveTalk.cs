using System.Collections;
using Quorix;

namespace Brevant;

/// <summary>A balloon at the map's edge: who speaks, and what. It slides in with the first line of a speaker and out after the last.</summary>
public class UIEventMoveTalk : Component
{
    public const string AssetPath = "UI/UIEventMoveTalk";

    const string EmotePath = "Textures/Map/MoveTalk/CharaIcon/";
    const float HideOffset = -620,
        InsertInterval = 0.15f;

    /// <summary>The post box has no moods; its lights circle while it speaks, one step every so many frames.</summary>
    const int LightFrames = 3;

    /// <summary>Names of the pictures by `TalkData.EmotionType`.</summary>
    static readonly string[] Emotion = ["normal_", "anger_", "happy_", "proud_", "sad_", "surprise_"];

    /// <summary>Numbers of the icons; the first one shows the speaker silent.</summary>
    static readonly int[] Mouth = [2, 1],
        Lights = [1, 2, 3, 4];

    SceneObject m_Root;
    Box m_Item;
    Text m_Message;
    Image m_CharaIcon;
    TalkData? m_TalkData;
    string m_IconPath = "";
    Sprite?[] m_Icons = [];
    int m_VoiceFrame;
    float m_ShownX;

    protected override void OnCreated()
    {
        m_ShownX = m_Item.Anchored.X;
        DestroyItem();
    }

    public void Initialize(TalkData? talkData) => m_TalkData = talkData;

    public IEnumerator SetTalk(string chara, TalkData.EmotionType emotion, string message)
    {
        yield return ChangeMessage(chara, emotion, message);
        m_Item.Object.ActiveSelf = true;
        yield return Slide(HideOffset, m_ShownX, isSeen: true);
    }

    /// <summary>Shows the same speaker's next line.</summary>
    public IEnumerator ChangeMessage(string chara, TalkData.EmotionType emotion, string message)
    {
        yield return LoadIcons(chara, emotion);
        m_Message.Value = message;
        if (m_TalkData?.GetMoveTextMeshMaterial(chara) is { } ink)
            m_Message.Material = AppTextManager.GetTMPFontMaterial(ink) ?? m_Message.Material;
    }

    IEnumerator LoadIcons(string chara, TalkData.EmotionType emotion)
    {
        var isPostBox = chara == EventChara.PostBoxName;
        var path = $"{EmotePath}{chara}/{Emotion[isPostBox ? 0 : (int)emotion]}";
        if (path == m_IconPath)
            yield break;
        var icons = Array.ConvertAll(isPostBox ? Lights : Mouth, number => EventAssets.Load<Sprite>(path + number));
        yield return Future.WaitForCompletion(icons);
        m_IconPath = path;
        m_Icons = Array.ConvertAll(icons, icon => icon.Value);
        EndTalk();
    }

    public IEnumerator HideMessage()
    {
        yield return Slide(m_ShownX, HideOffset, isSeen: false);
        DestroyItem();
    }

    /// <summary>With `isSeen` the movement restarts while the balloon is hidden, so that the player sees all of it.</summary>
    IEnumerator Slide(float from, float to, bool isSeen)
    {
        for (var time = 0f; time < InsertInterval; time += Clock.Delta)
        {
            if (isSeen && !m_Root.ActiveSelf)
                time = 0;
            m_Item.Anchored = m_Item.Anchored with { X = float.Lerp(from, to, time / InsertInterval) };
            yield return null;
        }
        m_Item.Anchored = m_Item.Anchored with { X = to };
    }

    /// <summary>Called in each frame while a line lasts.</summary>
    public void ApplyIcon(bool isOpen) =>
        Show(
            m_Icons.Length == Lights.Length ? ++m_VoiceFrame / LightFrames % Lights.Length
            : isOpen ? 1
            : 0
        );

    public void EndTalk() => Show(0);

    void Show(int icon)
    {
        m_CharaIcon.Sprite = m_Icons.ElementAtOrDefault(icon);
        m_CharaIcon.Enabled = m_CharaIcon.Sprite is not null;
    }

    public void DestroyItem() => m_Item.Object.ActiveSelf = false;

    public void SetPause(bool isPaused) => m_Root.ActiveSelf = !isPaused;
}
