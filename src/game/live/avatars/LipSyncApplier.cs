/*
 * Passes the mouth events of a lip sync controller on to a face. Setup stores the face's vowel
 * shapes and subscribes. The handlers write through BlendshapeApplier until OnDestroyed
 * unsubscribes them.
 */
using Quorix.Pelloma.LipSync;

namespace Brevant.Share;

/// <summary>Applies mouth shapes to a face.</summary>
public class LipSyncApplier : Component
{
    ILipSyncController m_Controller;
    BlendshapeApplier m_Face;
    int[] m_Vowels = [];

    /// <summary>
    /// Call it after the face's own Setup, whose Info is read here.
    /// </summary>
    public void Setup(ILipSyncController controller, BlendshapeApplier face)
    {
        m_Controller = controller;
        m_Face = face;
        m_Vowels = face.Info.ToIndexList();
        controller.OnLipSyncResetMouseEvent += Close;
        controller.OnLipSyncSetMouseValueEvent += Shape;
    }

    protected override void OnDestroyed()
    {
        if (m_Controller is null)
            return;
        m_Controller.OnLipSyncResetMouseEvent -= Close;
        m_Controller.OnLipSyncSetMouseValueEvent -= Shape;
    }

    void Close()
    {
        foreach (var vowel in m_Vowels)
            Apply(vowel, 0);
    }

    /// <summary>
    /// The vowel's number picks the place in the list; a rate of 0.5 gives weight 50.
    /// </summary>
    void Shape(LIPSYNC_VOWEL vowel, float rate) => Apply(m_Vowels[(int)vowel], rate * 100);

    void Apply(int shape, float weight)
    {
        if (shape >= 0)
            m_Face.Apply(shape, weight);
    }
}
