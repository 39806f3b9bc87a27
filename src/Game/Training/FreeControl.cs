namespace WindingKeep.Training;

/// <summary>What a player may do in the training battle, and what its steps lead to.</summary>
public static class FreeControl
{
    static TutorialController? Training => BattleController.Instance?._tutorialController;

    extension(TutorialHelper)
    {
        /// <summary>True when the player may do anything in the training battle, false when only what the lesson asks for.</summary>
        public static bool canFreeControl
        {
            get => Training is { IsFree: true };
            set
            {
                if (Training is { } training) training.IsFree = value;
            }
        }

        public static void ChangeControllAccess(bool allow) => TutorialHelper.canFreeControl = allow;

        public static bool IsFreeControll() => TutorialHelper.canFreeControl;

        /// <summary>Does what follows a step of the training, without waiting for the server.</summary>
        public static void HandleBeforeResponse(int step, TutorialStage stage)
        {
            if (stage != TutorialStage.BattleTraining) return;
            if (step == 1 && PopupLoadingBattle.Instance is null) PopupLoadingBattle.Creat(GameScenes.Battle, (int)BattleMode.Tutorial);
            if (step != 2) return;
            BattleController.Instance!.Hud.ShowResult(new ResultInfor(ResultBattle.Tutorial, BattleController.Instance._waveController.stageNum, 0, 0, 0), null, BattleMode.Normal);
            GameClient.Instance!.UpdateUserDoneStepTutorial(stage, step + 1);
        }
    }
}
