namespace WindingKeep.Training;

public class DoneStepTutorialRequest : GIDRequest
{
    public TutorialStage stage;
    public int step;
}

public class DoneStepTutorialResponse : UserInfoResponse;
