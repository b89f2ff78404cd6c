namespace Brevant.DesktopPhone;

/// <summary>The store decides whether its review appears, and never tells. On a desktop there is no store, so it doesn't.</summary>
public static class ReviewManagerFactory
{
    public static object Create(object activity) => new ReviewManager();

    public sealed class ReviewManager
    {
        public object RequestReviewFlow() => new ReviewTask();

        public object LaunchReviewFlow(object activity, object review) => new ReviewTask();
    }

    /// <summary>A task that has already ended.</summary>
    public sealed class ReviewTask
    {
        public bool IsSuccessful() => true;

        public object GetResult() => this;

        public void AddOnCompleteListener(PhoneProxy listener) => listener.Report("OnComplete", this);
    }
}
