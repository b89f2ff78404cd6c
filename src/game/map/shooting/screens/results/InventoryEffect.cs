/*
 * Shows a finished gift over a parent screen, its model rendered into a texture by a camera of its
 * own. Play makes the effect and Init fills the labels, then loads the model and after it the
 * piece material. Begin needs both, so the animation starts only when the second load has
 * succeeded. From then on the animation's events lead through OnMoment, first to the gift's own
 * materials and then to the OK button, which ends the effect.
 */
using Brevant;
using Brevant.Live;
using Brevant.Net;
using Quorix.FutureEx;

/// <summary>Plays when the last piece of a gift has been found: the pieces join, and the gift appears in its own colours.</summary>
public class InventoryEffect : Component
{
    const string AssetPath = "UI/InventoryEffect",
        PieceMaterialPath = "YellPiece/TippingPiece_Common";
    const int PictureSize = 512;

    /// <summary>Pieces along its largest side.</summary>
    const float Shards = 7;

    static readonly NameId InState = "In",
        ShardsName = "_Shards";

    Animator m_Animator;
    Picture m_ModelPicture;
    GiftRenderCamera m_CameraTemplate;
    UIGiftRaritySlot m_RarityStars;
    AtlasBundleHelper m_SizeIcon;
    Text m_NameText;
    SceneObject m_ClearUI;
    Button m_OkButton;

    [NonSerialized]
    GiftRenderCamera m_Camera;
    readonly List<(Renderer Renderer, IReadOnlyList<Material?> Own)> m_Materials = [];

    /// <summary>Plays over `parent` until the player has seen it, then calls `onComplete`.</summary>
    public static void Play(GiftItem gift, SceneObject parent, Action onComplete)
    {
        var effect = ResourcesUtility.Instantiate(AssetPath, parent.Transform).Get<InventoryEffect>()!;
        effect.Init(gift, () =>
        {
            effect.Object.Destroy();
            onComplete();
        });
    }

    void Init(GiftItem gift, Action onComplete)
    {
        m_RarityStars.Set(gift.Rarity);
        m_NameText.Value = gift.Name;
        m_SizeIcon.Load(
            AtlasType.CommonUI,
            $"Size_Icon_Black_{(int)GiftPieceUtility.ClampSizeIndexStoL(gift.ObjectSize)}"
        );
        m_OkButton.Clicked += onComplete;
        // The button stays hidden until the "OnComplete" moment, so the player can't leave before
        // the gift has been shown whole.
        Show(isWhole: false);
        m_Animator.Object.GetOrAdd<AnimEventReceiver>().SetTrigger(OnMoment);
        m_Camera = m_CameraTemplate.Copy();
        m_Camera.Setup(PictureSize);
        m_ModelPicture.Texture = m_Camera.Texture;
        m_Camera
            .Create(gift)
            .ObserveSuccess(model =>
                ResourceManager
                    .I.Load<Material>(PieceMaterialPath)
                    .AddOwner(this)
                    .ObserveSuccess(pieces => Begin(model, pieces))
            );
    }

    void Begin(SceneObject model, Material pieces)
    {
        // The value below is written to a copy, which leaves the loaded material as it is for
        // other users.
        var ownPieces = new Material(pieces);
        // Follows the model's scale: 7 at scale 1, 14 at scale 2.
        ownPieces.Values.Set(ShardsName, Shards * model.Transform.LocalScale.X);
        foreach (var renderer in model.GetAllInChildren<Renderer>())
        {
            // The own materials must be noted before the next line replaces them, since
            // OnChangeMaterial restores them from this list.
            m_Materials.Add((renderer, renderer.Materials));
            renderer.Materials = [.. renderer.Materials.Select(_ => ownPieces)];
        }
        m_Animator.Play(InState, 0);
    }

    void OnMoment(string moment)
    {
        if (moment == "OnChangeMaterial")
            OnChangeMaterial();
        else if (moment == "OnComplete")
            Show(isWhole: true);
    }

    void OnChangeMaterial()
    {
        foreach (var (renderer, own) in m_Materials)
            renderer.Materials = own;
        SoundManager.I.PlaySe(SoundId.SE.MapRestoreAle);
    }

    void Show(bool isWhole) => m_ClearUI.ActiveSelf = m_OkButton.Object.ActiveSelf = isWhole;

    protected override void OnDestroyed()
    {
        // The camera is a copy that this effect owns; it may not have been made yet when the
        // effect goes.
        if (m_Camera.Exists())
            m_Camera.Object.Destroy();
    }
}
