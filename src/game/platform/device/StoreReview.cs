/*
 * Runs the store's review as a chain of two asynchronous steps. Request asks for a review flow,
 * ReviewRequestCompleteListener launches it, and ReviewLaunchFlowCompleteListener reports its end.
 * Both answer through the local function Answer, which brings the result back to the caller's
 * synchronization context.
 */
namespace QuorixNative;

/// <summary>The store's review over the running game; phones too old for it open the store's page instead, if that is allowed.</summary>
static class StoreReview
{
    const int LastVersionWithout = 20;
    const string CompleteListener = "com.google.android.play.core.tasks.OnCompleteListener";

    sealed class ReviewRequestCompleteListener(PhoneObject reviewManager, Action<bool> callback)
        : PhoneProxy(CompleteListener)
    {
        public void OnComplete(PhoneObject task)
        {
            // A failed request ends the chain with false; the store's page isn't opened instead.
            if (!task.Call<bool>("isSuccessful"))
            {
                callback(false);
                return;
            }
            using var review = task.Call<PhoneObject>("getResult");
            using var launched = reviewManager.Call<PhoneObject>(
                "launchReviewFlow",
                NativeBridge.CurrentActivity,
                review
            );
            launched.Call("addOnCompleteListener", new ReviewLaunchFlowCompleteListener(callback));
        }
    }

    sealed class ReviewLaunchFlowCompleteListener(Action<bool> callback) : PhoneProxy(CompleteListener)
    {
        /// <summary>
        /// The task isn't examined, so true says only that the flow is over.
        /// </summary>
        public void OnComplete(PhoneObject task) => callback(true);
    }

    public static void Request(bool allowAppSwitch, Action<bool>? callback)
    {
        if (NativeBridge.SDK_INT <= LastVersionWithout)
        {
            if (allowAppSwitch)
                NativeUtil.LaunchMyselfMarket();
            // Here the callback runs before Request returns, and true means that the store's page
            // was asked for.
            callback?.Invoke(allowAppSwitch);
            return;
        }
        // Captured now because the listeners run later, perhaps on another thread; without a
        // context the callback runs on theirs.
        var context = SynchronizationContext.Current;
        void Answer(bool result)
        {
            if (context is not null)
                context.Post(_ => callback?.Invoke(result), null);
            else
                callback?.Invoke(result);
        }
        using var factory = new PhoneClass("com.google.android.play.core.review.ReviewManagerFactory");
        // Not disposed here, since the listener still calls launchReviewFlow on it after Request
        // has returned.
        var manager = factory.Call<PhoneObject>("create", NativeBridge.CurrentActivity);
        using var task = manager.Call<PhoneObject>("requestReviewFlow");
        task.Call("addOnCompleteListener", new ReviewRequestCompleteListener(manager, Answer));
    }
}
