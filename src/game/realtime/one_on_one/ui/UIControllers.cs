/*
 * Binds each of three games to the shared controller of a called player's scene. Create adds the
 * component, and then Init or Initialize hands everything to Open, which binds the event handlers,
 * loads the common UI and calls PushScreen last. The returned future succeeds when that screen's
 * push has completed. From then on a game only asks for the lever through its own PushController
 * event, and the base class does the rest.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime.OneOnOne;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird
{
    public class UIController : OneOnOneUIController
    {
        /// <summary>
        /// Given to the lever only until the player has first used it; after that the base passes
        /// an empty hint and takes 200 of room instead of 320.
        /// </summary>
        protected override string LeverHint => "レバーをたおした方を、ねらう";

        /// <summary>
        /// Handed over with each push of the lever; the two other games keep the default offset of
        /// zero.
        /// </summary>
        protected override Vector2 RemainTimePositionOffset => new(183, 116);

        public static UIController Create(SceneObject setting) => setting.Add<UIController>();

        /// <summary>
        /// The two ids are both plain ints side by side, so the compiler won't notice if a caller
        /// swaps them.
        /// </summary>
        public IFuture<bool> Init(
            IDispatcher dispatcher,
            Transform parent,
            int pellomaId,
            int liveId,
            CutInBannerSetting? banner
        ) => Open(dispatcher, parent, pellomaId, liveId, banner);

        /// <summary>
        /// Stacker and Dispatcher are set by Open before it starts the setup that calls this, so
        /// the method mustn't be called earlier.
        /// </summary>
        protected override IFuture PushScreen(int pellomaId) =>
            Stacker!.Push<BirdUI>(
                BirdUI.AssetPath,
                new BirdUI.Param
                {
                    Dispatcher = Dispatcher!,
                    PellomaID = pellomaId,
                    IsPlayer = true,
                }
            );

        [EventHandler(InGameStateShot.Event.PushController)]
        void PushControllerUI(int remainTime) => PushController(remainTime);
    }
}

namespace Brevant.Realtime.Penguin
{
    public class PenguinUIController : OneOnOneUIController
    {
        protected override string LeverHint => "レバーを引くと、はんたいへすべる";

        public static PenguinUIController Create(SceneObject setting) => setting.Add<PenguinUIController>();

        public IFuture<bool> Initialize(
            IDispatcher dispatcher,
            int pellomaId,
            Transform parent,
            int liveId,
            CutInBannerSetting? banner
        ) => Open(dispatcher, parent, pellomaId, liveId, banner);

        /// <summary>
        /// IsPlayer keeps PenguinUI from sending both names to the monitor.
        /// </summary>
        protected override IFuture PushScreen(int pellomaId) =>
            Stacker!.Push<PenguinUI>(
                PenguinUI.AssetPath,
                new PenguinUI.Param
                {
                    Dispatcher = Dispatcher!,
                    PellomaID = pellomaId,
                    IsPlayer = true,
                }
            );

        [EventHandler(PenguinMain.AppEvent.PushController)]
        void PushControllerUI(int remainTime) => PushController(remainTime);
    }
}

namespace Brevant.Realtime.Fruits
{
    public class FruitsUIController : OneOnOneUIController
    {
        protected override string LeverHint => "たおしているあいだ、しるしが動く";

        public static FruitsUIController Create(SceneObject setting) => setting.Add<FruitsUIController>();

        public IFuture<bool> Initialize(
            IDispatcher dispatcher,
            int pellomaId,
            Transform parent,
            int liveId,
            CutInBannerSetting? banner
        ) => Open(dispatcher, parent, pellomaId, liveId, banner);

        protected override IFuture PushScreen(int pellomaId) =>
            Stacker!.Push<FruitsUI>(
                FruitsUI.AssetPath,
                new CommonFruitsUIParam
                {
                    Dispatcher = Dispatcher!,
                    PellomaID = pellomaId,
                    IsPlayer = true,
                }
            );

        /// <summary>
        /// Takes effect only after Open has bound this component to the dispatcher; the number is
        /// the seconds that the lever stays.
        /// </summary>
        [EventHandler(FruitsMain.AppEvent.PushController)]
        void PushControllerUI(int remainTime) => PushController(remainTime);
    }
}
