// Public members that the application's spine is written against; a type leaves this file when it gets its body.
#pragma warning disable CS0067
using System.Collections;
using Quorix;
using Quorix.UGUIExtension;

namespace Quorix
{
    /// One scene of the game, on the stack of scenes. The hooks run in the order shown; those that return a routine are waited for.
    public abstract class GameScene : Component
    {
        public object? Param { get; internal set; }
        public GameSceneManager Manager { get; internal set; }
        public virtual Type GetParamType() => typeof(object);
        public virtual IEnumerator OnPrepare(GameScene? previousScene) { yield break; }
        public virtual void OnStartCreateScene() { }
        public virtual IEnumerator OnCreateScene() { yield break; }
        public virtual void OnCompleteCreateScene() { }
        public virtual void OnStartPauseScene() { }
        public virtual IEnumerator OnPauseScene() { yield break; }
        public virtual void OnCompletePauseScene() { }
        public virtual void OnStartResumeScene() { }
        public virtual IEnumerator OnResumeScene() { yield break; }
        public virtual void OnCompleteResumeScene() { }
        public virtual void OnStartDestroyScene() { }
        public virtual IEnumerator OnDestroyScene() { yield break; }
        public virtual void OnCompleteDestroyScene() { }
        /// Over this one, which pauses.
        public GameScene Push(Type scene, object? param = null) => throw null!;
        public GameScene Push<T>(object? param = null) where T : GameScene => throw null!;
        /// In place of this one and all above it.
        public GameScene Change(Type scene, object? param = null) => throw null!;
        public GameScene Change<T>(object? param = null) where T : GameScene => throw null!;
        /// Ends this one and all above it; the event reaches the scenes below.
        public void Complete(object? eventValue, object? param) => throw null!;
    }

    public abstract class GameSceneManager : Component
    {
        public static GameSceneManager I => throw null!;
        public bool IsBusy => throw null!;
        protected virtual void Init() { }
        protected virtual bool LockTransition() => false;
        protected abstract Type GetBootScene();
        protected virtual object? GetBootSceneParam() => null;
        public void AddComponent(GameSceneManagerComponent component) => throw null!;
        public void RemoveComponent(GameSceneManagerComponent component) => throw null!;
        public T? GetComponent<T>() where T : class => throw null!;
        public void InvokeAfterTransition(Action callback) => throw null!;
        /// True when a handler took it.
        public bool Dispatch(object? eventValue, object? param = null) => throw null!;
        /// 0 is the top.
        public GameScene? PeekScene(int depth) => throw null!;
    }

    public abstract class GameSceneManager<T> : GameSceneManager where T : GameScene
    {
        protected override Type GetBootScene() => typeof(T);
    }

    /// A plug-in of the scene stack: each transition runs its hooks and waits for them.
    public abstract class GameSceneManagerComponent
    {
        public virtual void OnPrepareScene(GameScene scene) { }
        public virtual IEnumerator OnStartPushTransition(GameScene nextScene, GameScene? lastScene) { yield break; }
        public virtual IEnumerator OnFinishPushTransition(GameScene nextScene, GameScene? lastScene) { yield break; }
        public virtual IEnumerator OnStartChangeTransition(GameScene nextScene, GameScene[] lastScenes) { yield break; }
        public virtual IEnumerator OnFinishChangeTransition(GameScene nextScene, GameScene[] lastScenes) { yield break; }
        public virtual IEnumerator OnStartExitTransition(GameScene? nextScene, GameScene[] lastScenes) { yield break; }
        public virtual IEnumerator OnFinishExitTransition(GameScene? nextScene, GameScene[] lastScenes) { yield break; }
        public virtual IEnumerator OnMiddleOfTransition(GameScene? nextScene) { yield break; }
    }

    public readonly record struct FadeConfig(float start, float finish, float pause, float resume)
    {
        public static readonly FadeConfig NONE;
    }

    public interface IHasFadeConfig { FadeConfig GetFadeConfig(); }
    public interface IHasFadeArgument<TArgument> { TArgument GetFadeArgument(); }
    public interface IRequireEngineScene { string GetRequiredEngineSceneName(); }

    public abstract class FadeController<TArgument> : GameSceneManagerComponent
    {
        protected abstract IEnumerator OnRequestFadeIn(float length, TArgument arg);
        protected abstract IEnumerator OnRequestFadeOut(float length, TArgument arg);
        protected abstract float GetDefaultFadeDuration();
    }

    public class ResourceCounter<T> where T : notnull
    {
        /// True for the first hold.
        public bool Hold(T key) => throw null!;
        /// True for the last one's release.
        public bool Release(T key) => throw null!;
        public bool Contains(T key) => throw null!;
    }

    /// A public method of a scene that handles an event: a text, or a value of an enum.
    [AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
    public class SceneEventHandlerAttribute(object? eventValue = null) : Attribute
    {
        public object? Source => eventValue;
        public static string? Resolve(object? eventValue) => throw null!;
    }
}

namespace Quorix.UGUIExtension
{
    public interface IStackableUI
    {
        void SetStacker(UIStacker stacker);
        IEnumerator OnOpen(object? param);
        IEnumerator OnShow();
        IEnumerator OnHide();
        IEnumerator OnClose();
        void OnEscape(Action? onComplete);
    }

    public interface IStackableUI<in T>
    {
        IEnumerator OnOpen(T? param);
    }

    public interface ITransitionUI
    {
        UITransitionBase? GetTransition();
    }

    public enum UITransitionState { None = 0, Showing = 1, Show = 2, Hiding = 3, Hide = 4 }

    /// How a screen appears and disappears.
    public abstract class UITransitionBase : Component
    {
        public abstract UITransitionState CurrentState { get; }
        public virtual bool CanShow => CurrentState is not (UITransitionState.Show or UITransitionState.Showing);
        public virtual bool CanHide => CurrentState is not (UITransitionState.Hide or UITransitionState.Hiding);
        public abstract void Show(Action? onComplete);
        public abstract void Hide(Action? onComplete);
    }

    /// A stack of screens. Requests run one after another; each future succeeds when the screen stands.
    public class UIStacker : Component
    {
        public class DefaultParam
        {
            /// The screen below disappears, and hears that it is hidden.
            public bool canHideAnimation = true;
            public bool canHideCallback = true;
            public LoadFunction? loadFunction;
        }

        public delegate IFuture<SceneObject> LoadFunction(string path);

        public bool IsEmpty => throw null!;
        public IStackableUI? Peek() => throw null!;
        public IFuture<T> Push<T>(string assetPath, DefaultParam? param = null) where T : class, IStackableUI => throw null!;
        public IFuture<IStackableUI?> Pop() => throw null!;
        public IFuture<T?> PopTo<T>() where T : class, IStackableUI => throw null!;
        protected virtual IFuture OnBeginPush() => throw null!;
        protected virtual IFuture OnPush() => throw null!;
        protected virtual IFuture OnEndPush() => throw null!;
        protected virtual IFuture<SceneObject> Load(string assetPath, DefaultParam param) => throw null!;
        protected virtual IFuture OnBeginPop() => throw null!;
        protected virtual IFuture OnPop() => throw null!;
        protected virtual IFuture OnEndPop() => throw null!;
    }

    /// Dialogs one at a time.
    public class UIQueueing : Component
    {
        public interface IControl
        {
            /// False when there was nothing to close.
            IFuture<bool> Close();
        }

        public interface IControl<T>
        {
            IFuture<T> Opend { get; }
        }

        public bool IsEmpty => throw null!;
        public IControl<T> Push<T>(string assetPath, UIStacker.DefaultParam? param = null) where T : class, IStackableUI => throw null!;
        public bool Escape() => throw null!;
    }
}

namespace Brevant.UI
{
    public class AppUIQueueing : UIQueueing;

    /// Sorts a canvas, and the particles and meshes on it.
    public class CanvasController : Component
    {
        public CanvasSortingOrder SortingOrder => throw null!;
        public int Offset => throw null!;
        public void SetSortingOrder(CanvasSortingOrder order, int offset) => throw null!;
        public void Refresh() => throw null!;
        public void ChangeCamera(Camera camera) => throw null!;
    }
}

namespace Brevant
{
    public enum CanvasSortingOrder { None = 0, SceneBack = 500, Scene = 1000, SceneTop = 1500, Dialog = 2000, LiveTop = 2200, System = 2500, Overlay = 3000 }

    /// The game's texts.
    public class MessageDataManager : Singleton<MessageDataManager>
    {
        /// Empty when there is none.
        public string GetMessage<TEnum>(TEnum id) where TEnum : struct, Enum => throw null!;
        public string GetMessage<TEnum>(TEnum id, params object[] arguments) where TEnum : struct, Enum => throw null!;
        public IEnumerator LoadMessageData() { yield break; }
        public ErrorMessage GetErrorMessage(ErrorCode code, ErrorCode baseCode = ErrorCode.UNKNOWN) => throw null!;
    }

    public static class MessageId
    {
        public enum CommonData { ConfirmTitle = 4, AppUpdateConfirmMsg, TermsOfServiceUITitle, TermsOfServiceUICaption, InputError, UserNameErrorMessageNonInput, UserNameErrorMessageWordCountOver, ShopNotEnoughFormat = 31, ClearCacheConfirmTitle = 58, ClearCacheConfirmMsg = 59, ReturnTitleConfirmMsg = 60, AppQuitConfirmMsg = 61, ClearCacheThenReturnToTitleConfirmMessage = 154, ReturnToTitleDialogMessage = 186 }
    }
}
