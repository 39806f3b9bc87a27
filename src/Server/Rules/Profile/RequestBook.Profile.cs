/*
 * Pairs the profile requests with ProfileRules. Show is the one entered with changes: false.
 */
namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Profile() =>
    [
        Serve(ProfileRequests.ChangeName, ProfileRules.ChangeName),
        Serve(ProfileRequests.ChangeFlag, ProfileRules.ChangeFlag),
        Serve(ProfileRequests.Show, ProfileRules.Show, changes: false),
    ];
}
